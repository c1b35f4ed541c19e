import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly onPress: () => void};

export const StoriesCloseButton = ({onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.corner}>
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

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  corner: {position: 'absolute', top: insets.top + paddings.x10, right: paddings.x8},
}));
