/** Does what no other tab of the browser may do at the same time: they wait their turn, by the work's name. */
export type Alone = <T>(name: string, work: () => Promise<T>) => Promise<T>;
