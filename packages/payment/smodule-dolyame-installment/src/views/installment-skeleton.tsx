import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

/** The shape of the cart's block. */
export const InstallmentSkeleton = ({marginTop}: {readonly marginTop?: number}) => (
  <View style={{marginTop}}>
    <Skeleton padding={0} borderRadius={8}>
      <Rectangle width="100%" height={120} borderRadius={8} />
    </Skeleton>
  </View>
);
