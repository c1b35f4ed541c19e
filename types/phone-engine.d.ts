// What the engine of phones has beyond ES2022, and what React Native adds to it without telling its types. The browser's
// types know all this and more: what isn't here breaks on phones.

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

// Phones have no page. Code for both asks first.
declare var crypto: {randomUUID(): string} | undefined;
declare var location: {readonly href: string; reload(): void} | undefined;
declare var addEventListener: ((type: string, listener: () => void) => void) | undefined;
declare var removeEventListener: typeof addEventListener;
