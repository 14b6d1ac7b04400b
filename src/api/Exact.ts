type Same<A, B> = (<T>() => T extends A ? 1 : 2) extends <T>() => T extends B ? 1 : 2 ? true : false;
type NameIn<Shape> = Shape extends unknown ? keyof Shape : never;
type FieldOf<Shape, Name> = Shape extends unknown ? (Name extends keyof Shape ? Shape[Name] : never) : never;
type EntryOf<Shape> = Shape extends readonly (infer Entry)[] ? Entry : never;

/**
 * Rejects fields that the shape doesn't declare, at any depth. Use it for parameters: `Given & Exact<Given, Shape>`. By
 * itself, the compiler only checks object literals that are passed directly, and not what is spread into them.
 */
export type Exact<Given, Shape> =
  Same<Given, Shape> extends true
    ? Given
    : unknown extends Shape
      ? Given
      : Given extends readonly (infer Entry)[]
        ? readonly Exact<Entry, EntryOf<Shape>>[]
        : Given extends object
          ? {
              [Name in keyof Given]: Name extends NameIn<Shape>
                ? Exact<Given[Name], FieldOf<Shape, Name>>
                : `"${Name & string}" is not declared`;
            }
          : Given;
