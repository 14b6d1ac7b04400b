export const spark = (x: number, y: number, r: number, color: string, opacity = 1) =>
  `<path transform="translate(${x} ${y}) scale(${r})" opacity="${opacity}" fill="${color}" ` +
  'd="M0-1C.12-.3.3-.12 1 0C.3.12.12.3 0 1C-.12.3-.3.12-1 0C-.3-.12-.12-.3 0-1Z"/>';
