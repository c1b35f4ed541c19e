// APIs that phones have beyond ES2022, from their JavaScript engine or from React Native. The types for
// browsers contain more APIs, so `npm run check` also checks the code with these types.

interface Array<T> {
  findLast<S extends T>(predicate: (value: T, index: number, array: T[]) => value is S): S | undefined;
  findLast(predicate: (value: T, index: number, array: T[]) => unknown): T | undefined;
  findLastIndex(predicate: (value: T, index: number, array: T[]) => unknown): number;
}
interface ReadonlyArray<T> {
  findLast<S extends T>(
    predicate: (value: T, index: number, array: readonly T[]) => value is S,
  ): S | undefined;
  findLast(predicate: (value: T, index: number, array: readonly T[]) => unknown): T | undefined;
  findLastIndex(predicate: (value: T, index: number, array: readonly T[]) => unknown): number;
}

interface IdleDeadline {
  readonly didTimeout: boolean;
  timeRemaining(): number;
}
declare function requestIdleCallback(
  work: (deadline: IdleDeadline) => void,
  options?: {timeout?: number},
): number;
declare function cancelIdleCallback(id: number): void;
declare function queueMicrotask(work: () => void): void;
declare function atob(text: string): string;
declare function btoa(text: string): string;
declare const performance: {now(): number};
interface RequestInit {
  cache?: 'no-store';
}

// Only browsers have these, so shared code must check first whether they exist.
declare var crypto: {randomUUID(): string} | undefined;
declare var location: {readonly href: string; reload(): void} | undefined;
declare var addEventListener: ((type: string, listener: () => void) => void) | undefined;
declare var removeEventListener: typeof addEventListener;
