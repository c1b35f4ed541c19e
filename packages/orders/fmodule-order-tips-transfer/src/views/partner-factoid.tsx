import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = {readonly title: string; readonly subtitle: string};

export const PartnerFactoid = ({title, subtitle}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.factoid} accessible>
      <Typography.BodyLBold numberOfLines={1}>{title}</Typography.BodyLBold>
      <Typography.BodyS style={styles.subtitle}>{subtitle}</Typography.BodyS>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  factoid: {flex: 1, alignItems: 'center'},
  subtitle: {textAlign: 'center', color: colors.text.textTertiary},
}));
