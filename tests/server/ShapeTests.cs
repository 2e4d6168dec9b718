using SERVER;

namespace TESTS.ONLINE;

public class ShapeTests
{
    [Theory]
    [InlineData("it's")]
    [InlineData("'")]
    [InlineData("''; DROP TABLE UserProfiles; --")]
    [InlineData("? # 'x' \n \\' \" /* */ 🐺")]
    [InlineData("")]
    public void A_literal_comes_back_to_the_letter(string value)
    {
        foreach (var statement in KnownStatements.All)
        {
            var sql = statement.Text.Replace("#", "7").Replace("?", $"'{value.Replace("'", "''")}'");

            var shape = Shape.Of(sql)!.Value;

            Assert.Equal(statement.Text, shape.Text);
            Assert.All(shape.Literals, literal => Assert.Contains(literal, (string[])[value, "7"]));
        }
    }

    [Theory]
    [InlineData("SELECT * FROM GameAuction WHERE GameName = 'x")]
    [InlineData("SELECT * FROM GameAuction WHERE GameName = ?")]
    [InlineData("SELECT * FROM GameAuction WHERE GameName = 'x''")]
    [InlineData("SELECT 'many', 'many', 'many', 'many', 'many', 'many', 'many', 'many', 'many', 'many', 'many', 'many', 'many', 'many', 'many', 'many', 'many', 'many'")]
    public void What_has_no_end_too_many_literals_or_holes_of_its_own_has_no_shape(string sql) => Assert.Null(Shape.Of(sql));

    [Theory]
    [InlineData("SELECT * FROM GameAuction WHERE GameName = 'x' OR 1 = 1")]
    [InlineData("SELECT * FROM GameAuction WHERE GameName = 'x';")]
    [InlineData("select * FROM GameAuction WHERE GameName = 'x'")]
    [InlineData("SELECT * FROM GameAuction WHERE GameName = 'x' -- ")]
    [InlineData("SELECT * FROM Sessions WHERE GameName = 'x'")]
    public void An_altered_text_is_unknown(string sql) => Assert.DoesNotContain(KnownStatements.All, statement => statement.Text == Shape.Of(sql)!.Value.Text);
}
