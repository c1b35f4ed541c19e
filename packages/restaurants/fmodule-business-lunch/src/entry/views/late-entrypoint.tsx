import {lateComponent} from '@lmco/core-runtime/views';
import type {EntrypointProps} from './entrypoint';
import {LunchesPlace} from './lunches-place';

const Place = ({size = 'normal'}: Pick<EntrypointProps, 'size'>) => <LunchesPlace size={size} />;

// Loaded late: on screens that everybody opens, this shelf is far below. Its code loads together with its
// instance.
const LateEntrypoint = lateComponent(
  async () => (await import('./entrypoint')).BusinessLunchEntrypoint,
  Place,
);

type Props = Omit<EntrypointProps, 'instanceID'> & {
  /** `undefined` while the screen is starting the instance. */
  readonly instanceID: string | undefined;
};

/** The shelf of combos, for an instance that the screen has started. */
export const BusinessLunchEntrypoint = ({instanceID, ...props}: Props) =>
  instanceID === undefined ? <Place {...props} /> : <LateEntrypoint instanceID={instanceID} {...props} />;
