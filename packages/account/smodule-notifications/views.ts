import type {AddOnDisposeCallback} from '@lmco/core-runtime/views';
import type {ReactNode} from 'react';

type Props = {
  readonly iconColor: string;
  /** Where the bell stands. */
  readonly source: string;
  readonly addOnDisposeCallback?: AddOnDisposeCallback;
};

// Awaits its feature: smodule-notifications itself. Until then no bell leads there.
export const RingButton = (_props: Props): ReactNode => null;
