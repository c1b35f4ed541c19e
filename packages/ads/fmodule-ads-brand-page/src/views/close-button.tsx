import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly testID?: string; readonly onPress: () => void};

const SHADOW = {style: 'soft', size: 's'} as const;

/** Stays in its corner while the page scrolls. */
export const CloseButton = ({testID, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.corner}>
      <ButtonRound
        icon={IconNames.lineCross16}
        style="white"
        size="m"
        shadow={SHADOW}
        accessibilityLabel={t('accessibility.close')}
        onPress={onPress}
        prefixTestID={testID}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  corner: {position: 'absolute', top: insets.top + paddings.x4, right: paddings.x8},
}));
