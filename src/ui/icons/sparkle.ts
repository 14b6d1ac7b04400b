/** Returns the path of a four-pointed star with concave sides. */
export function sparkle(x: number, y: number, radius: number) {
  const near = radius * 0.2;
  return (
    `M${x} ${y - radius}Q${x + near} ${y - near} ${x + radius} ${y}Q${x + near} ${y + near} ${x} ${y + radius}` +
    `Q${x - near} ${y + near} ${x - radius} ${y}Q${x - near} ${y - near} ${x} ${y - radius}Z`
  );
}
