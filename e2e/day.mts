/**
 * All tests begin at noon of this day, whatever the machine's clock says: a Tuesday with workdays after it, far from
 * holidays, from the ends of its month and from any change of clocks. So they find the same town every day.
 */
const PLAIN_DAY = '2027-09-14';

/** By how many milliseconds the clocks of a run are ahead: all processes that it starts read it. */
const AHEAD = 'TEST_CLOCKS_AHEAD';

/** Names the day for all tests of this run. What was named first holds; time goes on from there. */
export const beginOn = (day = PLAIN_DAY) => {
  const noon = Date.parse(`${day}T12:00+03:00`);
  // Some engines take 30 February for 2 March.
  if (Number.isNaN(noon) || !new Date(noon).toISOString().startsWith(day))
    throw new Error(`There is no day ${day}: --day takes one like ${PLAIN_DAY}`);
  process.env[AHEAD] ??= String(noon - Date.now());
};

/**
 * Moves the clock of the engine that runs it: a process, a page or a phone. All dates ask `Date.now`, so a journey that
 * changes it later moves them too. Benches name no day, and measure an engine as it is.
 */
export const getClockScript = () => {
  const ahead = process.env[AHEAD];
  if (ahead === undefined) return '';
  return `{
    const {now} = Date;
    Date.now = () => now() + ${Number(ahead)};
    globalThis.Date = new Proxy(Date, {
      construct: (Own, values, Made) => Reflect.construct(Own, values.length > 0 ? values : [Own.now()], Made),
      apply: Own => String(new Own(Own.now())),
    });
    Date.prototype.constructor = Date;
  }`;
};

/** Options of Node's for a process whose clock is moved before anything in it reads the time. */
export const getClockOptions = () => [
  `--import=data:text/javascript,${encodeURIComponent(getClockScript())}`,
];
