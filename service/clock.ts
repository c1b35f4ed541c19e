/** The world's time. Everything that lives in time reads it, and nothing reads the machine's clock beside it. */
export interface Clock {
  now(): number;
  /** Moves all of the world by so many milliseconds. */
  move(by: number): void;
  /** While a customer waits for something, time flies; from that moment on it runs as on the customer's device. */
  hurryUntil(time: number): void;
  /** How far the world is ahead of the customer's device, which counts seconds by its own clock. */
  ahead(): number;
}

/** An order that takes forty minutes in life is at the door in a little over three. */
export const HURRY = 12;

export const createClock = (deviceNow: () => number = Date.now, hurry = HURRY): Clock => {
  let since = {device: deviceNow(), world: deviceNow()};
  let hurryEnd = Number.NEGATIVE_INFINITY;

  const now = () => {
    const passed = deviceNow() - since.device;
    const ahead = Math.max(hurryEnd - since.world, 0);
    return since.world + Math.round(Math.min(passed * hurry, passed + ahead - ahead / hurry));
  };
  const start = (world: number) => {
    since = {device: deviceNow(), world};
  };

  return {
    now,
    move: by => start(now() + by),
    hurryUntil(time) {
      start(now());
      hurryEnd = Math.max(hurryEnd, time);
    },
    ahead: () => now() - deviceNow(),
  };
};
