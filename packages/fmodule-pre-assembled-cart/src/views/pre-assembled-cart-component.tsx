import {keepTrying} from '@lmco/core-utils';
import {lazy, Suspense} from 'react';
import {EntrySkeleton} from './entry-skeleton';

const Entry = lazy(() => keepTrying(() => import('./entry')));

type Props = {
  readonly retailerId: string;
  /** What the page itself loads comes first. */
  readonly isPageLoading: boolean;
};

/** Offers the ready basket of a shop on its page. */
export const PreAssembledCartComponent = ({retailerId, isPageLoading}: Props) =>
  isPageLoading ? (
    <EntrySkeleton />
  ) : (
    <Suspense fallback={<EntrySkeleton />}>
      <Entry key={retailerId} retailerId={retailerId} />
    </Suspense>
  );
