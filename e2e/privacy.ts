import {allCustomers} from '../service/world/customers';
import type {ServiceControl} from './control';

/** Where the app tells how it is used and what went wrong. */
const REPORTS = /^\/(analytics|clickstream|error_reports|attribution)\b/;

/** A flat's number could be any number: the field tells, or the word before it. */
const DOOR = /\b(apartment|entrance|floor|door_?phone|comments?)\\*":(\\*"[^"\\*]|\d)[^,}]*|кв\. ?\d+/i;
/** The address itself waits here for the next start. */
const ADDRESSES = /cachedCart|SELECTED_ACCOUNT_ADDRESS/;

/** "Родникова" doesn't stand in "Родниковая улица". */
const asWord = (text: string) =>
  new RegExp(`(?<![\\p{L}\\d])${text.replaceAll('.', '\\.')}(?![\\p{L}\\d])`, 'u');

const customersOwn = allCustomers.flatMap(({phone, email, lastName}) => [
  new RegExp(phone),
  asWord(email),
  asWord(lastName),
]);

/** Finds what is the customer's own in all that the journey has reported, and in the stores that anybody can read. */
export const findPersonal = async (
  service: ServiceControl,
  stores: Iterable<readonly [name: string, text: string]>,
): Promise<string[]> => {
  const requests = await service.requests();
  const tokens = requests.flatMap(
    ({headers}) => /token=(\w+)/.exec(headers.authorization?.toString() ?? '')?.[1] ?? [],
  );
  const own = [...customersOwn, ...[...new Set(tokens)].map(token => new RegExp(token))];
  const reports = requests
    .filter(({path}) => REPORTS.test(path))
    .map(({path, query, body}) => [path, JSON.stringify({query, body})] as const);
  return [...reports, ...stores].flatMap(([place, text]) => {
    // Phones are written in many ways.
    const joined = text.replace(/(?<=\d)[\s()-]+(?=\d)/g, '');
    return [...own, ...(ADDRESSES.test(place) ? [] : [DOOR])].flatMap(pattern => {
      const found = pattern.exec(joined);
      return found ? `Personal data stands open in ${place}: ${found[0]}` : [];
    });
  });
};
