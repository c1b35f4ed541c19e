import {late} from '@lmco/core-runtime/views';
import type {EntrypointProps} from './entrypoint';
import {LunchesPlace} from './lunches-place';

const Place = ({size = 'normal'}: Pick<EntrypointProps, 'size'>) => <LunchesPlace size={size} />;

// Pages that everybody opens have it somewhere below: its code comes with its instance.
const LateEntrypoint = late(async () => (await import('./entrypoint')).BusinessLunchEntrypoint, Place);

type Props = Omit<EntrypointProps, 'instanceID'> & {
  /** Still missing while the page around it starts one. */
  readonly instanceID: string | undefined;
};

/** The shelf of combos, of the instance that the page around it has started. */
export const BusinessLunchEntrypoint = ({instanceID, ...props}: Props) =>
  instanceID === undefined ? <Place {...props} /> : <LateEntrypoint instanceID={instanceID} {...props} />;
