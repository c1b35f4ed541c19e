import {lateComponent} from '@lmco/core-runtime/views';
import type {ComponentProps} from 'react';
import type {AdsFlags} from '../flags';
import {useSpawnAdsModel} from '../hooks';
import type {AdsShelfProps} from './views/ads-shelf';

const Running = lateComponent(async () => (await import('./views/ads-shelf')).AdsShelf);

type OwnShelfProps = Omit<AdsShelfProps, 'instanceID'> & {readonly flags: AdsFlags};

const OwnShelf = ({flags, ...props}: OwnShelfProps) => {
  const {instanceID} = useSpawnAdsModel(flags);
  return instanceID ? <Running {...props} instanceID={instanceID} /> : null;
};

type Props = AdsShelfProps | OwnShelfProps;

/**
 * A shelf of advertised products. It shows a running module, or starts its own for as long as it is mounted.
 */
export const AdsShelfCarousel = (props: Props) =>
  'flags' in props ? <OwnShelf {...props} /> : <Running {...(props as ComponentProps<typeof Running>)} />;
