import type {Department} from '../model';
import {bowls} from './bowls';
import {burgers} from './burgers';
import {chicken} from './chicken';
import {coffeeAndCakes} from './coffee-and-cakes';
import {croissants} from './croissants';
import {curry} from './curry';
import {dumplings} from './dumplings';
import {foodHall} from './food-hall';
import {georgian} from './georgian';
import {grill} from './grill';
import {noodles} from './noodles';
import {pancakes} from './pancakes';
import {pasta} from './pasta';
import {pho} from './pho';
import {pilaf} from './pilaf';
import {pizza} from './pizza';
import {poke} from './poke';
import {soups} from './soups';
import {sushi} from './sushi';
import {tacos} from './tacos';
import {tatar} from './tatar';
import {wraps} from './wraps';

export const menus = {
  bowls,
  burgers,
  chicken,
  coffeeAndCakes,
  croissants,
  curry,
  dumplings,
  foodHall,
  georgian,
  grill,
  noodles,
  pancakes,
  pasta,
  pho,
  pilaf,
  pizza,
  poke,
  soups,
  sushi,
  tacos,
  tatar,
  wraps,
} satisfies Readonly<Record<string, Department>>;

export type MenuKey = keyof typeof menus;

export const isMenu = (departmentId: number) => Object.values(menus).some(({id}) => id === departmentId);
