import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly onPress: () => void; readonly testID?: string};

/** The last card of a shelf. Opens the pharmacy with all its products. */
export const ShowMoreCard = memo(({onPress, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card}>
      <ButtonRound
        style="primary"
        size="m"
        icon={IconNames.chevronsChevronRight16}
        accessibilityLabel={t('showAll').replace('\n', ' ')}
        onPress={onPress}
        prefixTestID={testID}
      />
      <Typography.BodyMBold style={styles.text}>{t('showAll')}</Typography.BodyMBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: paddings.x4,
    paddingHorizontal: paddings.x12,
  },
  text: {textAlign: 'center'},
}));
