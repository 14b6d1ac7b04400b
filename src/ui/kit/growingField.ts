/** Makes a text field grow with its text in browsers. On phones, all fields of several lines do. */
export const growingField = { fieldSizing: 'content' } as object;
