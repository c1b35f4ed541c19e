import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly name: string; readonly info: string; readonly address: string};

export const CompanyCard = ({name, info, address}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View
      accessible
      accessibilityRole="text"
      aria-label={`${t('company.title')} - ${name} ${info}, ${t('company.address')} - ${address}`}
      style={styles.card}
    >
      <Typography.H5Bold testID="CompanyName">{name}</Typography.H5Bold>
      <Typography.BodyM testID="CompanyInfo">{info}</Typography.BodyM>
      {address ? <Typography.BodyM testID="CompanyAddress">{address}</Typography.BodyM> : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    gap: paddings.x2,
    padding: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
}));
