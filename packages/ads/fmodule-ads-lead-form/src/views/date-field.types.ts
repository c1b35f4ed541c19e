import type {FunctionComponent} from 'react';

export type DateFieldProps = {
  readonly label: string;
  /** "2026-12-31", or empty. */
  readonly value: string;
  readonly isError: boolean;
  readonly onChange: (date: string) => void;
  readonly testID: string;
};

export type DateFieldView = FunctionComponent<DateFieldProps>;
