/** The outline of a bubble as a CSS clip path. Its tip points down at `tip`, counted from the left edge. */
export function speechBubbleClip(width: number, height: number, tip: number): string {
  const low = height - 8;
  return `path("M5 0H${width - 5}Q${width} 0 ${width} 5V${low - 5}Q${width} ${low} ${width - 5} ${low}H${tip + 8}L${tip} ${height}L${tip - 8} ${low}H5Q0 ${low} 0 ${low - 5}V5Q0 0 5 0Z")`;
}
