/**
 * Maps a value from the `input` range to the `output` range. Values outside are extrapolated, or limited with
 * `clamp`.
 */
export const interpolate = (
  value: number,
  input: readonly number[],
  output: readonly number[],
  outsideInput: 'extend' | 'clamp' = 'extend',
) => {
  const last = input.length - 1;
  const place = outsideInput === 'clamp' ? Math.min(Math.max(value, input[0]!), input[last]!) : value;
  const next = input.findIndex((edge, index) => index > 0 && place <= edge);
  const end = next < 0 ? last : next;
  const [from, to] = [input[end - 1]!, input[end]!];
  const [low, high] = [output[end - 1]!, output[end]!];
  return from === to ? high : low + ((high - low) * (place - from)) / (to - from);
};
