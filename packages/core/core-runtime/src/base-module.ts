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
 * A module written as a class: its state lives in signals, and components call its methods. A message `{type:
 * name, data}` sent to its id calls the method with that name.
 */
export abstract class BaseModule<Flags = unknown> implements Registered {
  /** Name of the module in traces and error reports, because builds shorten class names. */
  static readonly moduleName?: string;

  readonly id: ModuleId<unknown>;
  env: Env<Flags>;
  readonly scope = sharedRuntime.createRawScope();
  readonly onDisposeCbs: (() => void)[] = [];
  /** The public state of the module. Only subclasses with a single state signal set it. */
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

  onDispose(_state: unknown, _env: Env<Flags>): Effects {
    return none();
  }

  /**
   * Called by the start-up task of a shared module. Override it if the module has work to do from then on.
   */
  retain(): void {}

  /** Sends the subscriber a message when this module is disposed. */
  subscribeOnDispose(subscriber: Subscriber): void {
    this.disposeSubscribers.push(subscriber);
  }

  /** Reports received messages and started effects to the developer tools. */
  protected reportToWatcher(message: unknown, effects: Effects = none()): void {
    getMessageWatcher()?.(this.id, message, pair(this.state && untrack(this.state), effects));
  }

  private runEffects(effects: Effects, dispatch?: (message: unknown) => void): void {
    this.reportToWatcher(undefined, effects);
    this.host.run(effects, dispatch);
  }

  /** Runs the effects and resolves with the data of the first message that their handlers dispatch. */
  execFx<Data = unknown>(effects: Effects): Promise<Data> {
    return new Promise(resolve => {
      this.runEffects(effects, message => {
        const answer = message as Message<string, Data>;
        resolve(answer?.data as Data);
        // If the answer's type is a method of this module, the method is called too.
        this.receive(message);
      });
    });
  }

  processFx(effects: readonly Effects[]): void {
    this.runEffects(effects);
  }

  /** Returns a unique message type for one answer, named after the question. */
  getCb<Data = unknown>(question: string): AnswerType<Data> {
    return `${question} #${++this.answerCount}` as AnswerType<Data>;
  }

  /** Runs the effects and resolves when a message of this type (made by `getCb`) arrives, even much later. */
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
    this.reportToWatcher(message);
    const resolve = this.waiting.get(type);
    if (resolve) {
      this.waiting.delete(type);
      resolve(data);
      return;
    }
    // Messages can only call methods of the subclass, not those of `BaseModule` or `Object`.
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
 * Returns the shared instance of a class module and creates it on first use, or again after it was disposed:
 * `static get shared() { return getSharedInstance(MyModule) }`.
 */
export const getSharedInstance = <M extends BaseModule>(Module: new () => M): M => {
  const running = sharedModules.get(Module) as M | undefined;
  if (running) return running;
  const made = new Module();
  sharedModules.set(Module, made);
  made.addOnDisposeCb(() => sharedModules.delete(Module));
  return made;
};

const sharedModules = new Map<unknown, BaseModule>();
