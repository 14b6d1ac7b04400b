export interface Figure {
  name: string;
  value: number;
  unit: string;
  goal: number;
}

export const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN;

export const print = ({ name, value, unit, goal }: Figure) =>
  console.log(
    `${name}: ${value < 10 ? value.toFixed(1) : Math.round(value)} ${unit} (goal: at most ${goal})${value > goal ? ' ABOVE THE GOAL' : ''}`,
  );
