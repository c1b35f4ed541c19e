import type {Effects, ModuleId} from './effects';
import {asModuleId, makeDispatchEffect, none} from './effects';
import type {Env} from './env';
import {provideEnv} from './env';
import type {AnswerType, Message} from './messages';
import type {Registered} from './registry';
import {addInstance, removeInstance} from './registry';
import type {Memo, ReadableSignal, Signal} from './signals';
import {createMemo, createReaction, createSignal, type Reaction, sharedRuntime, untrack} from './signals';
import type {Subscriber} from './subscriptions';
import {EffectHost, getMessageWatcher} from './supervisor';
import {pair} from './update';

let moduleCount = 0;

/**
 * A module as an object: its state lives in signals, and views call its methods. A message `{type: name, data}` sent
 * to its id calls the method of that name.
 */
export abstract class BaseModule<Flags = unknown> implements Registered {
  /** By which traces and reports call its instances: a build shortens the names of classes. */
  static readonly moduleName?: string;

  readonly id: ModuleId<unknown>;
  env: Env<Flags>;
  readonly scope = sharedRuntime.createRawScope();
  readonly onDisposeCbs: (() => void)[] = [];
  /** A subclass that keeps one state puts it here: it is what others read of the module. */
  readonly state?: ReadableSignal<unknown>;

  private readonly host: EffectHost;
  private readonly waiting = new Map<string, (data: unknown) => void>();
  private readonly disposeSubscribers: Subscriber[] = [];
  private self: ReadableSignal<unknown> | undefined;
  private answerCount = 0;
  private isDisposed = false;

  constructor(
    protected readonly flags: Flags = undefined as Flags,
    id?: string,
  ) {
    this.id = asModuleId(id ?? `${new.target.moduleName ?? new.target.name}#${++moduleCount}`);
    this.host = new EffectHost(this.id, message => this.receive(message));
    this.env = this.provideEnv(this.id, flags);
    addInstance(this);
  }

  provideEnv(instanceId: string = this.id, flags: Flags = this.flags): Env<Flags> {
    return provideEnv(instanceId, flags);
  }

  createSignal<T>(value: T): Signal<T> {
    return createSignal(value, this.scope);
  }

  createMemo<T>(compute: () => T): Memo<T> {
    return createMemo(compute, this.scope);
  }

  createReaction(effect: () => void): Reaction {
    return createReaction(effect, this.scope);
  }

  addOnDisposeCb(cleanUp: () => void): void {
    this.onDisposeCbs.push(cleanUp);
  }

  /** Effects to run when the module ends. */
  onDispose(_state: unknown, _env: Env<Flags>): Effects {
    return none();
  }

  /** Called by the start-up task of a shared module; one that has work from then on extends it. */
  retain(): void {}

  /** Tells a module when this one ends. */
  subscribeOnDispose(subscriber: Subscriber): void {
    this.disposeSubscribers.push(subscriber);
  }

  /** Developers' tools hear what it is told or tells others, and what it has done. */
  protected tellWatcher(message: unknown, effects: Effects = none()): void {
    getMessageWatcher()?.(this.id, message, pair(this.state && untrack(this.state), effects));
  }

  private runEffects(effects: Effects, dispatch?: (message: unknown) => void): void {
    this.tellWatcher(undefined, effects);
    this.host.run(effects, dispatch);
  }

  /** Runs effects; the promise has the data of the first answer that their handlers send. */
  execFx<Data = unknown>(effects: Effects): Promise<Data> {
    return new Promise(resolve => {
      this.runEffects(effects, message => {
        const answer = message as Message<string, Data>;
        resolve(answer?.data as Data);
        // An answer that names one of the module's own methods reaches it too.
        this.receive(message);
      });
    });
  }

  processFx(effects: readonly Effects[]): void {
    this.runEffects(effects);
  }

  /** A message type for one answer, named after what is asked. */
  getCb<Data = unknown>(question: string): AnswerType<Data> {
    return `${question} #${++this.answerCount}` as AnswerType<Data>;
  }

  /** Runs effects that answer under a type made by `getCb`, now or much later. */
  execCb<Data>(resultMsg: AnswerType<Data>, effects: Effects): Promise<Data> {
    return new Promise(resolve => {
      this.waiting.set(resultMsg, data => resolve(data as Data));
      this.runEffects(effects);
    });
  }

  receive(message: unknown): void {
    if (this.isDisposed) return;
    const {type, data} = (message ?? {}) as Message;
    if (typeof type !== 'string') return;
    this.tellWatcher(message);
    const resolve = this.waiting.get(type);
    if (resolve) {
      this.waiting.delete(type);
      resolve(data);
      return;
    }
    // Only methods of the module itself can be called from outside, not what every object or this class has.
    if (type in BaseModule.prototype || type in Object.prototype) return;
    const method = (this as unknown as Record<string, unknown>)[type];
    if (typeof method === 'function') method.call(this, data);
  }

  readPublic(): unknown {
    return this.state === undefined ? this : this.state.get();
  }

  publicSignal(): ReadableSignal<unknown> {
    if (this.state) return this.state;
    this.self ??= this.createMemo(() => this);
    return this.self;
  }

  log(...details: unknown[]): void {
    if (__DEV__) console.log(`[${this.id}]`, ...details);
  }

  dispose(): void {
    if (this.isDisposed) return;
    this.isDisposed = true;
    this.host.run(this.onDispose(this.state?.get(), this.provideEnv()));
    for (const cleanUp of this.onDisposeCbs) this.host.addOnDispose(cleanUp);
    this.host.end();
    for (const {moduleId, resultMsg} of this.disposeSubscribers)
      this.host.run(makeDispatchEffect({type: resultMsg, data: {moduleId: this.id}}, asModuleId(moduleId)));
    this.scope.dispose();
    removeInstance(this);
  }
}

/**
 * Gives a class module one shared object, made on first use; after its disposal the next use makes a new one:
 * `static get shared() { return sharedOf(MyModule) }`.
 */
export const sharedOf = <M extends BaseModule>(Module: new () => M): M => {
  const running = sharedModules.get(Module) as M | undefined;
  if (running) return running;
  const made = new Module();
  sharedModules.set(Module, made);
  made.addOnDisposeCb(() => sharedModules.delete(Module));
  return made;
};

const sharedModules = new Map<unknown, BaseModule>();
