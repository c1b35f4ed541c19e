import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly onPress: () => void;
  /** Shown beside the button. */
  readonly children?: ReactNode;
};

export const StoriesCloseButton = ({onPress, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.corner}>
      {children}
      <ButtonRound
        icon={IconNames.lineCross16}
        style="white"
        size="m"
        accessibilityLabel={t('accessibility.close')}
        onPress={onPress}
        prefixTestID="CloseStories"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}, {insets}) => ({
  corner: {
    ...components.row,
    gap: paddings.x4,
    position: 'absolute',
    top: insets.top + paddings.x10,
    right: paddings.x8,
  },
}));
