import {defineModel, next} from '@lmco/core-models';
import {useModel} from '@lmco/core-models/views';
import {modulesService} from '@lmco/core-runtime';
import type {PropsWithChildren} from 'react';
import {renderToString} from 'react-dom/server';
import {View} from 'react-native';
import {expect, it} from 'vitest';
import {Providers} from './providers';

const makeModel = () =>
  defineModel({prefix: 'greeting'})
    .init(() => next({text: 'hello'}))
    .update(() => [])
    .build();
const Greeting = () => useModel(makeModel).state.text;

const First = ({children}: PropsWithChildren) => <View testID="first">{children}</View>;
const Last = ({children}: PropsWithChildren) => <View testID="last">{children}</View>;

it('lets a component run its model inside the providers of packages', () => {
  modulesService.register({ProviderComponent: First});
  modulesService.register({ProviderComponent: Last});
  const page = renderToString(
    <Providers>
      <Greeting />
    </Providers>,
  );
  expect(page).toMatch(/data-testid="last".*data-testid="first".*hello/);
});
