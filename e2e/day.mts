/**
 * All tests start at noon of this day, whatever the machine's clock says: a Tuesday with workdays after it,
 * far from holidays, the ends of the month and clock changes. So they find the same data every day.
 */
const DEFAULT_DAY = '2027-09-14';

/**
 * Environment variable with the milliseconds that the clocks of a run are ahead. All processes that the run
 * starts read it.
 */
const OFFSET_VARIABLE = 'TEST_CLOCKS_AHEAD';

/** Sets the day for all tests of this run. Only the first call counts, and time moves on from there. */
export const setTestDay = (day = DEFAULT_DAY) => {
  const noon = Date.parse(`${day}T12:00+03:00`);
  // Some engines turn 30 February into 2 March.
  if (Number.isNaN(noon) || !new Date(noon).toISOString().startsWith(day))
    throw new Error(`"${day}" is not a date. Write it like this: --day ${DEFAULT_DAY}`);
  process.env[OFFSET_VARIABLE] ??= String(noon - Date.now());
};

/**
 * Returns a script that moves the clock of the engine that runs it: a process, a page or a phone. All dates
 * use `Date.now`, so a journey that changes it later moves them too. Benchmarks set no day, and measure an
 * unchanged engine.
 */
export const getClockScript = () => {
  const offset = process.env[OFFSET_VARIABLE];
  if (offset === undefined) return '';
  return `{
    const {now} = Date;
    Date.now = () => now() + ${Number(offset)};
    globalThis.Date = new Proxy(Date, {
      construct: (Own, values, Made) => Reflect.construct(Own, values.length > 0 ? values : [Own.now()], Made),
      apply: Own => String(new Own(Own.now())),
    });
    Date.prototype.constructor = Date;
  }`;
};

/** Returns Node options that move the clock of a process before any of its code reads the time. */
export const getClockOptions = () => [
  `--import=data:text/javascript,${encodeURIComponent(getClockScript())}`,
];
