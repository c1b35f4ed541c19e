import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t as tStep} from '../texts';

type Props = {
  readonly address: string;
  readonly time?: string | undefined;
  readonly onPress: () => void;
  readonly testID: string;
};

/** The address and the arrival time of the courier. */
export const AddressRow = ({address, time, onPress, testID}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      onPress={onPress}
      drawnHeight={time ? 44 : 24}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
      testID={testID}
    >
      <View style={styles.texts}>
        <Typography.BodyLBold>{address || tStep('chooseAddress')}</Typography.BodyLBold>
        {time ? <Typography.BodyM style={styles.time}>{time}</Typography.BodyM> : null}
      </View>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x4},
  pressed: {opacity: 0.6},
  texts: {flex: 1},
  time: {color: colors.text.textTertiary},
}));
