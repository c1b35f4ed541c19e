import {keepTrying} from '@lmco/core-utils';
import {lazy, Suspense} from 'react';
import type {EntrypointProps} from './entrypoint';
import {LunchesPlace} from './lunches-place';

// Pages that everybody opens have it somewhere below: its code comes with its instance.
const LateEntrypoint = lazy(() =>
  keepTrying(async () => ({
    default: (await import('./entrypoint')).BusinessLunchEntrypoint,
  })),
);

type Props = Omit<EntrypointProps, 'instanceID'> & {
  /** Still missing while the page around it starts one. */
  readonly instanceID: string | undefined;
};

/** The shelf of combos, of the instance that the page around it has started. */
export const BusinessLunchEntrypoint = ({instanceID, ...props}: Props) => {
  const place = <LunchesPlace size={props.size ?? 'normal'} />;
  return instanceID === undefined ? (
    place
  ) : (
    <Suspense fallback={place}>
      <LateEntrypoint instanceID={instanceID} {...props} />
    </Suspense>
  );
};
