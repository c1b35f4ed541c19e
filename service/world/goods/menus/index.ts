import type {Department} from '../model';
import {bowls} from './bowls';
import {burgers} from './burgers';
import {coffeeAndCakes} from './coffee-and-cakes';
import {curry} from './curry';
import {dumplings} from './dumplings';
import {georgian} from './georgian';
import {grill} from './grill';
import {noodles} from './noodles';
import {pancakes} from './pancakes';
import {pizza} from './pizza';
import {sushi} from './sushi';
import {tacos} from './tacos';
import {tatar} from './tatar';
import {wraps} from './wraps';

export const menus = {
  bowls,
  burgers,
  coffeeAndCakes,
  curry,
  dumplings,
  georgian,
  grill,
  noodles,
  pancakes,
  pizza,
  sushi,
  tacos,
  tatar,
  wraps,
} satisfies Readonly<Record<string, Department>>;

export type MenuKey = keyof typeof menus;

export const isMenu = (departmentId: number) => Object.values(menus).some(({id}) => id === departmentId);
