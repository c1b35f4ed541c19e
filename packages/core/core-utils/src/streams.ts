export type Observer<T> = {
  readonly next: (value: T) => void;
  readonly error?: (error: unknown) => void;
  readonly complete?: () => void;
};

type FullObserver<T> = Required<Observer<T>>;
export type Operator<A, B> = (source: Observable<A>) => Observable<B>;

/** A stream of values. It starts with a subscription and stops with it. */
export class Observable<T> {
  constructor(private readonly start: (observer: FullObserver<T>) => (() => void) | undefined) {}

  /** Returns the function that unsubscribes. */
  subscribe(listener: ((value: T) => void) | Observer<T>): () => void {
    const {next, error, complete}: Observer<T> = typeof listener === 'function' ? {next: listener} : listener;
    let hasEnded = false;
    let stop: (() => void) | undefined;
    const end = () => {
      hasEnded = true;
      stop?.();
      stop = undefined;
    };
    stop = this.start({
      next: value => {
        if (!hasEnded) next(value);
      },
      error: reason => {
        if (hasEnded) return;
        end();
        if (error) error(reason);
        else console.error('A stream failed, and nobody listens for that', reason);
      },
      complete: () => {
        if (hasEnded) return;
        end();
        complete?.();
      },
    });
    // The stream may have ended during its start, before `stop` was assigned.
    if (hasEnded) end();
    return end;
  }

  pipe<A>(a: Operator<T, A>): Observable<A>;
  pipe<A, B>(a: Operator<T, A>, b: Operator<A, B>): Observable<B>;
  pipe<A, B, C>(a: Operator<T, A>, b: Operator<A, B>, c: Operator<B, C>): Observable<C>;
  pipe(...operators: Operator<never, unknown>[]): Observable<unknown> {
    return operators.reduce(
      (source: Observable<unknown>, operator) => operator(source as Observable<never>),
      this,
    );
  }
}

/** Keeps its last value and emits it to each new subscriber at once. */
export class BehaviorSubject<T> extends Observable<T> {
  private readonly observers = new Set<FullObserver<T>>();

  constructor(private current: T) {
    super(observer => {
      this.observers.add(observer);
      observer.next(this.current);
      return () => this.observers.delete(observer);
    });
  }

  getValue(): T {
    return this.current;
  }

  next(value: T): void {
    this.current = value;
    for (const observer of [...this.observers]) observer.next(value);
  }

  asObservable(): Observable<T> {
    return new Observable(observer => this.subscribe(observer));
  }
}

export const map =
  <A, B>(change: (value: A) => B): Operator<A, B> =>
  source =>
    new Observable(observer => source.subscribe({...observer, next: value => observer.next(change(value))}));

export const distinctUntilChanged =
  <T>(areSame: (previous: T, next: T) => boolean = Object.is): Operator<T, T> =>
  source =>
    new Observable(observer => {
      let previous: {readonly value: T} | undefined;
      return source.subscribe({
        ...observer,
        next: value => {
          if (previous !== undefined && areSame(previous.value, value)) return;
          previous = {value};
          observer.next(value);
        },
      });
    });

export const distinctUntilKeyChanged = <T, K extends keyof T>(key: K): Operator<T, T> =>
  distinctUntilChanged((previous, next) => Object.is(previous[key], next[key]));

/** Fails if no value arrives for `ms` milliseconds. */
export const timeout =
  <T>(ms: number): Operator<T, T> =>
  source =>
    new Observable(observer => {
      const fail = () => observer.error(new Error(`No value arrived within ${ms} ms`));
      let timer = setTimeout(fail, ms);
      const stop = source.subscribe({
        next: value => {
          clearTimeout(timer);
          timer = setTimeout(fail, ms);
          observer.next(value);
        },
        error: observer.error,
        complete: observer.complete,
      });
      return () => {
        clearTimeout(timer);
        stop();
      };
    });

/** Resolves with the first value. Rejects if the stream ends without one. */
export const firstValueFrom = <T>(source: Observable<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    let isFound = false;
    const stop = source.subscribe({
      next: value => {
        isFound = true;
        resolve(value);
        // The first value may arrive synchronously, before `stop` is assigned.
        queueMicrotask(() => stop());
      },
      error: reject,
      complete: () => {
        if (!isFound) reject(new Error('The stream ended without a value'));
      },
    });
  });

export const waitForNotify = async (
  notifications: Observable<unknown>,
  timeoutMs = 20_000,
): Promise<void> => {
  await firstValueFrom(notifications.pipe(timeout(timeoutMs)));
};
