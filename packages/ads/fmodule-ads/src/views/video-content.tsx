import {VideoBanner} from '@lmco/fmodule-ads-video-banner/views';
import {View} from 'react-native';
import type {ContentProps} from './content-props';

const SIDE_MARGIN = 16;

export const VideoContent = ({content, actions, isAutoScrollEnabled, testID}: ContentProps<'video'>) => {
  const [video] = content.items;
  const {ordCreativeMarker, markerVariant, ageRestriction} = video.ordInfo;
  return (
    <View style={{marginHorizontal: SIDE_MARGIN, height: '100%'}} testID={testID}>
      <VideoBanner
        vastURL={video.vastURL ?? ''}
        poster={video.image}
        isOnScreen={isAutoScrollEnabled}
        perfVideoData={video.perfVideoData}
        ageRestriction={ageRestriction}
        isMarkerVisible={ordCreativeMarker !== ''}
        markerVariant={markerVariant}
        onBannerPress={() => actions.onBannerClicked(video)}
        onBannerViewed={() => actions.onBannerViewed(video)}
        onMarkerPress={() => actions.onMarkerClicked(video)}
      />
    </View>
  );
};
