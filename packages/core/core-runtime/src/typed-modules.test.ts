import {afterEach, expect, it} from 'vitest';
import type {Env, MessageOf, SpawnAnswer} from '../index';
import {
  getSupervisor,
  lateModule,
  m,
  makeDispatchEffect,
  makeSpawnEffect,
  multiModule,
  next,
  provideEnv,
  regModuleDefinition,
  regModuleLoader,
  singleModule,
} from '../index';

const msgs = m.messages({add: m.payload<number>(), clear: m.payload('void')});
type Msg = MessageOf<typeof msgs>;
type Flags = {readonly first: number};
type State = {readonly sum: number; readonly secret: string};

const cart = singleModule<Msg, number, Flags, State>('typed-cart', 'smodule');
const late = lateModule<Msg, number, Flags>('typed-late', 'smodule');
const form = multiModule<Msg, number, Flags>('typed-form');

const answered = m.messages({answered: m.payload<SpawnAnswer<string>>()}).answered;

const update = (msg: Msg, sum: number) => next(msg.type === 'add' ? sum + msg.data : 0);
const init = (env: Env<Flags>) => next(env.flags.first);

regModuleDefinition(
  cart.define({
    selector: ({sum}) => sum,
    init: env => next({sum: env.flags.first, secret: ''}),
    update: (msg, state) => next({...state, sum: update(msg, state.sum).first}),
  }),
);
regModuleLoader('typed-late', async () => ({moduleDefinition: late.define({init, update})}));
regModuleLoader('typed-form', async () => ({moduleDefinition: form.define({init, update})}));

const env = provideEnv('reader', undefined);
afterEach(() => {
  for (const handle of getSupervisor().getModules()) handle.dispose();
});

it('compiles with correct types', () => {
  expect([refused, accepted]).toHaveLength(2);
});

it('reads and messages the only instance of a module', () => {
  expect(cart.read(env)).toBeUndefined();
  const [id, handle] = cart.spawn({first: 1});
  cart.dispatch(msgs.add(2));
  expect(cart.read(env)).toBe(3);
  expect([id, cart.find()]).toEqual([cart.id, handle]);
  expect(cart.send(msgs.add(2))).toEqual(makeDispatchEffect(msgs.add(2), cart.id));
});

it('reads and messages late modules with one or many instances', async () => {
  const coming = late.spawn({first: 1});
  late.dispatch(msgs.add(2));
  await coming;
  expect(late.read(env)).toBe(3);

  const [first] = await form.spawn({first: 1});
  const [second] = await form.spawn({first: 10});
  form.dispatch(msgs.add(2), second);
  expect([form.read(env, first), form.read(env, second)]).toEqual([1, 12]);
});

/** Never called. Each line under a `@ts-expect-error` must fail to compile. */
const refused = () => [
  // @ts-expect-error a message that the module doesn't know
  cart.send({type: 'remove'}),
  // @ts-expect-error its data is a number
  cart.dispatch({type: 'add', data: '1'}),
  // @ts-expect-error the same by its address
  makeDispatchEffect({type: 'remove'}, cart.id),
  // @ts-expect-error
  getSupervisor().dispatch(cart.id, {type: 'remove'}),
  // @ts-expect-error a plain text says nothing of what its module takes
  makeDispatchEffect(msgs.clear(), 'typed-cart-smodule'),
  // @ts-expect-error
  getSupervisor().dispatch('typed-cart-smodule', msgs.clear()),
  // @ts-expect-error
  form.send({type: 'remove'}, 'typed-form#1'),

  // @ts-expect-error flags of another type
  cart.spawn({first: '1'}),
  // @ts-expect-error flags that nobody knows
  late.spawn({first: 1, second: 2}),
  // @ts-expect-error none, though it needs them
  form.start({resultMsg: answered.type, extra: ''}),
  // @ts-expect-error
  makeSpawnEffect({moduleId: cart.moduleId, flags: {first: '1'}}),
  // @ts-expect-error a plain text says nothing of its flags
  makeSpawnEffect({moduleId: 'typed-cart', flags: {first: 1}}),
  // @ts-expect-error
  getSupervisor().spawn('typed-cart', {first: 1}),
  // @ts-expect-error
  getSupervisor().spawn(late.define({init, update}), {first: '1'}),

  // @ts-expect-error others see the sum alone
  cart.read(env)?.secret,
  // @ts-expect-error a definition that shows something else than it promised
  cart.define({init: () => next({sum: 1, secret: ''}), update: (_, state) => next(state)}),
  // @ts-expect-error and one that wants other flags
  late.define({init: (other: Env<{readonly last: number}>) => next(other.flags.last), update}),
];

const accepted = () => [
  cart.send(msgs.add(1)),
  makeDispatchEffect(msgs.add(1), env.id),
  form.start({flags: {first: 1}, resultMsg: answered.type, extra: ''}),
  makeSpawnEffect({moduleId: cart.moduleId, flags: {first: 1}}),
  multiModule<Msg, number>('typed-form').start(),
  singleModule<Msg, number>('typed-cart', 'smodule').spawn(),
];
