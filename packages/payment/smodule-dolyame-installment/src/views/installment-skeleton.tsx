import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

/** Of the parts and the button under them. */
const HEIGHT = 90;

/** What comes under the title once the parts are worked out. */
export const InstallmentSkeleton = ({marginTop}: {readonly marginTop: number}) => (
  <View style={{marginTop}}>
    <Skeleton padding={0} borderRadius={8}>
      <Rectangle width="100%" height={HEIGHT} borderRadius={8} />
    </Skeleton>
  </View>
);
