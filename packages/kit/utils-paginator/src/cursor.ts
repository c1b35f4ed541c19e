/** Whether a query with cursor pagination has more pages. */
export const ECursorState = {
  Started: 'started',
  Completed: 'completed',
} as const;

export type StartedCursor<Data> = {readonly type: typeof ECursorState.Started; readonly data: Data};
export type CompletedCursor<Data> = {readonly type: typeof ECursorState.Completed; readonly data: Data};
/**
 * Both variants carry `data`, so it can be read without checking `type` first.
 */
export type Cursor<Data> = StartedCursor<Data> | CompletedCursor<Data>;

export const start = <Data>(data: Data): StartedCursor<Data> => ({type: ECursorState.Started, data});

export const complete = <Data>(data: Data): CompletedCursor<Data> => ({type: ECursorState.Completed, data});

/**
 * Narrows in both directions: after a false result TypeScript treats the cursor as a
 * `StartedCursor`, so a third variant would change what callers may assume.
 */
export const isCompleted = <Data>(cursor: Cursor<Data>): cursor is CompletedCursor<Data> =>
  cursor.type === ECursorState.Completed;
