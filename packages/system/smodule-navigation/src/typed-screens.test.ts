import type {Env} from '@lmco/core-runtime';
import {defineModule, next} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import type {NavigationRoute, NoParams} from '../index';
import {
  makeNavigateEffect,
  makeReplaceEffect,
  makeResetEffect,
  navigationService,
  preloadScreens,
  registerScreens,
  service,
} from '../index';
import type {ScreenProps} from '../views';
import {connectToRoute} from '../views';
import type {ScreenNavigation} from './screen-navigation';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly 'Typed promo': {readonly slug: string; readonly page?: number};
    readonly 'Typed plain': NoParams;
    readonly 'Typed list': {readonly flags?: {readonly page: number}};
  }
}

const definition = <Flags>() =>
  defineModule<null, never, Env<Flags>>({id: 'typed', init: () => next(null), update: () => next(null)});

const PromoView = ({route}: ScreenProps<{readonly slug: string}>) => route.params.slug;
const OtherView = ({route}: ScreenProps<{readonly title: string}>) => route.params.title;
const ListView = connectToRoute(definition<{readonly page: number}>(), () => null);
const OtherList = connectToRoute(definition<{readonly page: string}>(), () => null);

/** Never called. The marked lines must not compile. */
const refused = (navigation: ScreenNavigation) => [
  // @ts-expect-error a misspelt name
  makeNavigateEffect({name: 'Typed promi', params: {slug: 'a'}}),
  // @ts-expect-error
  makeReplaceEffect({name: 'Typed plian'}),
  // @ts-expect-error
  makeResetEffect({routes: [{name: 'Typed plian'}]}),
  // @ts-expect-error also deep inside
  makeResetEffect({routes: [{name: 'HomeTabs', state: {routes: [{name: 'Typed plian'}]}}]}),
  // @ts-expect-error
  service.navigate({name: 'Typed plian'}),
  // @ts-expect-error
  navigationService.navigate('Typed plian'),
  // @ts-expect-error
  navigation.push('Typed plian'),
  // @ts-expect-error
  preloadScreens(['Typed plian']),
  // @ts-expect-error
  registerScreens('RootStack', {name: 'Typed plian'}),

  // @ts-expect-error a parameter that no screen knows
  makeNavigateEffect({name: 'Typed promo', params: {slug: 'a', colour: 'red'}}),
  // @ts-expect-error one for a screen that takes none
  makeNavigateEffect({name: 'Typed plain', params: {slug: 'a'}}),
  // @ts-expect-error one of another type
  makeReplaceEffect({name: 'Typed promo', params: {slug: 7}}),
  // @ts-expect-error none, though the screen needs it
  makeNavigateEffect({name: 'Typed promo'}),
  // @ts-expect-error
  navigationService.navigate('Typed promo', {page: 1}),
  // @ts-expect-error
  navigation.replace('Typed promo', {slug: 7}),
  // @ts-expect-error
  makeResetEffect({routes: [{name: 'Typed promo', params: {slug: 7}}]}),
  // @ts-expect-error of a screen inside a stack
  makeNavigateEffect({name: 'CartStack', params: {screen: 'Typed promo', params: {slug: 7}}}),

  // @ts-expect-error a view that wants what its screen isn't given
  registerScreens('RootStack', {name: 'Typed promo', component: OtherView}),
  // @ts-expect-error
  registerScreens('RootStack', {name: 'Typed promo', load: async () => ({default: OtherView})}),
  // @ts-expect-error a module that starts with other flags
  registerScreens('RootStack', [{name: 'Typed list', load: async () => OtherList}]),
];

/** Never called. These lines must compile. */
const accepted = () => [
  registerScreens('RootStack', [
    {name: 'Typed promo', component: PromoView},
    {name: 'Typed list', load: async () => ({default: ListView, title: 'List'})},
    {name: 'Typed plain', load: async () => ListView},
  ]),
];

it('makes effects with the given screens and parameters', () => {
  expect([refused, accepted]).toHaveLength(2);
  const routes: NavigationRoute[] = [{name: 'Typed plain'}, {name: 'Typed promo', params: {slug: 'a'}}];
  expect([
    makeNavigateEffect({name: 'Typed promo', params: {slug: 'a'}}),
    makeNavigateEffect({name: 'CartStack', params: {screen: 'Typed promo', params: {slug: 'a'}}}),
    makeResetEffect({routes}),
  ]).toEqual([
    {
      type: 'smodule-navigation/effects/navigate',
      data: {name: 'Typed promo', params: {slug: 'a'}},
    },
    {
      type: 'smodule-navigation/effects/navigate',
      data: {name: 'CartStack', params: {screen: 'Typed promo', params: {slug: 'a'}}},
    },
    {type: 'smodule-navigation/effects/reset', data: {routes}},
  ]);
});
