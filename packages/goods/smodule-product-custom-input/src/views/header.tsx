import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly onClosePress: () => void; readonly isProductCardRedesignEnabled: boolean};

export const Header = ({onClosePress, isProductCardRedesignEnabled}: Props) => {
  const {styles} = useStyles(stylesheet, {isProductCardRedesignEnabled});
  const Title = isProductCardRedesignEnabled ? Typography.H5Bold : Typography.BodyLBold;
  return (
    <View style={styles.header}>
      <Title role="heading" numberOfLines={1} style={styles.title}>
        {t('labels.title')}
      </Title>
      <ButtonRound
        icon={IconNames.lineCross16}
        style="secondary"
        size="m"
        onPress={onClosePress}
        accessibilityLabel={t('labels.close')}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  header: {
    ...components.rowAI,
    gap: paddings.x4,
    height: 56,
    paddingHorizontal: paddings.x8,
    variants: {isProductCardRedesignEnabled: {false: {flexDirection: 'row-reverse'}}},
  },
  title: {flex: 1},
}));
