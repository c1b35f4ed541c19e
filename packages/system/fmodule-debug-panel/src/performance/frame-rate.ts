/** The times of the last frames, in memory that is allocated once. */
export const createCircularDoublesBuffer = (size: number) => {
  const times = new Float32Array(size);
  return {
    next: 0,
    count: 0,
    /** Returns the time that was overwritten, if the buffer was full. */
    push(value: number): number | undefined {
      const old = times[this.next];
      const wasFull = this.count === size;
      times[this.next] = value;
      this.next = (this.next + 1) % size;
      this.count = Math.min(size, this.count + 1);
      return wasFull ? old : undefined;
    },
    front(): number | undefined {
      return this.count === 0 ? undefined : times[(this.next + size - 1) % size];
    },
  };
};
export type CircularDoublesBuffer = ReturnType<typeof createCircularDoublesBuffer>;

export const getFps = (frameMs: number): number => 1000 / frameMs;

/** Adds the time of a frame, in milliseconds, and returns the new rate. */
export const completeBufferRoutine = (buffer: CircularDoublesBuffer, time: number): number => {
  const rounded = Math.round(time);
  const evicted = buffer.push(rounded) ?? rounded;
  return getFps((rounded - evicted) / buffer.count);
};

const SMOOTHING_FRAMES = 10;
const READINGS_PER_VALUE = 10;
const MAX_FRAME_RATE = 60;
export const HISTORY_LENGTH = 50;

/**
 * Returns a function that takes the time of every second frame, which costs the app half as much. It returns
 * a value to display after each group of readings.
 */
export const createFrameRateGauge = () => {
  const buffer = createCircularDoublesBuffer(SMOOTHING_FRAMES);
  let firstTime: number | undefined;
  let sum = 0;
  let count = 0;
  return (time: number): number | undefined => {
    // A 32-bit number can only hold a few hours in milliseconds, but the app may have been running for days.
    firstTime ??= time;
    sum += Math.round(Math.min(2 * completeBufferRoutine(buffer, time - firstTime), MAX_FRAME_RATE));
    count += 1;
    if (count < READINGS_PER_VALUE) return undefined;
    const shown = Math.round(sum / READINGS_PER_VALUE);
    sum = 0;
    count = 0;
    return shown;
  };
};
