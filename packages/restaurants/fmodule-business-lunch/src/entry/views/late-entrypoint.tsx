import {lateComponent} from '@lmco/core-runtime/views';
import type {EntrypointProps} from './entrypoint';
import {LunchesPlaceholder} from './lunches-placeholder';

const Placeholder = ({size = 'normal'}: Pick<EntrypointProps, 'size'>) => <LunchesPlaceholder size={size} />;

// Loaded late: on screens that everybody opens, this shelf is far below. Its code loads together with its
// instance.
const LateEntrypoint = lateComponent(
  async () => (await import('./entrypoint')).BusinessLunchEntrypoint,
  Placeholder,
);

type Props = Omit<EntrypointProps, 'instanceID'> & {
  /** `undefined` while the screen is starting the instance. */
  readonly instanceID: string | undefined;
};

/** The shelf of combos, for an instance that the screen has started. */
export const BusinessLunchEntrypoint = ({instanceID, ...props}: Props) =>
  instanceID === undefined ? (
    <Placeholder {...props} />
  ) : (
    <LateEntrypoint instanceID={instanceID} {...props} />
  );
