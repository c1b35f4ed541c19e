import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Rectangle} from '../skeletons/shapes';
import {Skeleton} from '../skeletons/skeleton';
import {ModalContainer} from './modal-container';

/** The skeleton of a modal card. */
export const ModalSkeleton = memo(() => {
  const {styles, theme} = useStyles(stylesheet);
  const {paddings, roundings} = theme;
  return (
    <ModalContainer isRoundedTopAndroid>
      <View style={styles.content}>
        <Skeleton>
          <Rectangle width={90} height={40} radius={66} marginBottom={paddings.x16} />
          <Rectangle width={256} height={24} radius={roundings.x8} marginBottom={paddings.x4} />
          <Rectangle width="100%" height={20} radius={roundings.x8} marginBottom={paddings.x10} />
          <Rectangle width="100%" height={42} radius={roundings.x8} marginBottom={paddings.x10} />
          <Rectangle width="100%" height={56} radius={roundings.x8} marginBottom={paddings.x10} />
          <Rectangle width={184} height={22} radius={roundings.x8} />
        </Skeleton>
      </View>
    </ModalContainer>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  content: {...components.aic, padding: paddings.x8},
}));
