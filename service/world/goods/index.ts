import {alcohol, tobacco} from './adults';
import {beauty} from './beauty';
import {bread} from './bread';
import {cheese} from './cheese';
import {children} from './children';
import {dairy} from './dairy';
import {drinks} from './drinks';
import {fish} from './fish';
import {frozen} from './frozen';
import {household} from './household';
import {meat} from './meat';
import type {Department} from './model';
import {pantry} from './pantry';
import {pets} from './pets';
import {pharmacy} from './pharmacy';
import {preserves} from './preserves';
import {produce} from './produce';
import {ready} from './ready';
import {snacks} from './snacks';
import {sweets} from './sweets';
import {teaCoffee} from './tea-coffee';

/** In the order of the catalogue. */
export const departments = {
  produce,
  dairy,
  cheese,
  bread,
  meat,
  fish,
  ready,
  frozen,
  pantry,
  preserves,
  sweets,
  snacks,
  drinks,
  teaCoffee,
  alcohol,
  tobacco,
  children,
  household,
  beauty,
  pets,
  pharmacy,
} satisfies Readonly<Record<string, Department>>;

export type DepartmentKey = keyof typeof departments;
