import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly subtitle: string;
  readonly logoUrl: string;
  readonly isDarkBackground: boolean;
  readonly testID?: string;
};

export const BrandPageHeader = ({title, subtitle, logoUrl, isDarkBackground, testID}: Props) => {
  const {styles} = useStyles(stylesheet, {isDarkBackground});
  const source = usePicture(logoUrl);
  return (
    <View style={styles.header} testID={testID}>
      <ZivavoVavImage source={source} resizeMode="contain" style={styles.logo} />
      <Typography.H2Bold accessibilityRole="header" aria-level={1} numberOfLines={3} style={styles.text}>
        {title}
      </Typography.H2Bold>
      <Typography.BodyL numberOfLines={2} style={styles.text}>
        {subtitle}
      </Typography.BodyL>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  header: {
    alignItems: 'center',
    gap: paddings.x4,
    paddingHorizontal: paddings.x12,
    paddingBottom: paddings.x8,
  },
  logo: {width: '100%', height: 88, marginBottom: paddings.x4},
  text: {
    textAlign: 'center',
    variants: {
      isDarkBackground: {
        true: {color: colors.text.onDarkTextPrimary},
        false: {color: colors.text.textPrimary},
      },
    },
  },
}));
