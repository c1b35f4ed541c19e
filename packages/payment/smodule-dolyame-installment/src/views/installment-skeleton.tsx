import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

/** The height of the instalments and the button below them. */
const HEIGHT = 90;

/** The placeholder for what appears below the title when the instalments are calculated. */
export const InstallmentSkeleton = ({marginTop}: {readonly marginTop: number}) => (
  <View style={{marginTop}}>
    <Skeleton padding={0} borderRadius={8}>
      <Rectangle width="100%" height={HEIGHT} borderRadius={8} />
    </Skeleton>
  </View>
);
