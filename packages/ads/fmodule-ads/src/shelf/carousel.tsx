import {keepTrying} from '@lmco/core-utils';
import {type ComponentProps, lazy, Suspense} from 'react';
import type {AdsFlags} from '../flags';
import {useSpawnAdsModel} from '../hooks';
import type {AdsShelfProps} from './views/ads-shelf';

const LateShelf = lazy(() =>
  keepTrying(async () => ({default: (await import('./views/ads-shelf')).AdsShelf})),
);

const Running = (props: AdsShelfProps) => (
  <Suspense fallback={null}>
    <LateShelf {...props} />
  </Suspense>
);

type OwnProps = Omit<AdsShelfProps, 'instanceID'> & {readonly flags: AdsFlags};

const Own = ({flags, ...props}: OwnProps) => {
  const {instanceID} = useSpawnAdsModel(flags);
  return instanceID ? <Running {...props} instanceID={instanceID} /> : null;
};

type Props = AdsShelfProps | OwnProps;

/** A row of advertised goods: one that somebody else runs, or one of its own that lives as long as this view. */
export const AdsShelfCarousel = (props: Props) =>
  'flags' in props ? <Own {...props} /> : <Running {...(props as ComponentProps<typeof Running>)} />;
