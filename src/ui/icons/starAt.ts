/** Returns the outline of a star on an 18 x 18 grid, moved right by `x`. */
export const starAt = (x: number) =>
  `M${8.1 + x} 1.9a1 1 0 0 1 1.8 0l1.75 3.6 3.95.57a1 1 0 0 1 .56 1.7l-2.87 2.8.68 3.95a1 1 0 0 1-1.46 1.05L${9 + x} 13.7l-3.51 1.87a1 1 0 0 1-1.46-1.05l.68-3.95-2.87-2.8a1 1 0 0 1 .56-1.7l3.95-.57L${8.1 + x} 1.9Z`;
