import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import {ScrollView, View} from 'react-native';
import {t} from '../texts';
import {ImmediateUpdateIllustration} from './illustration/immediate-update-illustration';

type Props = {readonly prefixTestID: string; readonly onUpdate: () => void};

/** Describes the advantages of the update, with a button that opens the store. */
export const UpdateAdvice = ({prefixTestID, onUpdate}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.page} testID={prefixTestID}>
      <ScrollView contentContainerStyle={styles.content}>
        <ImmediateUpdateIllustration />
        <Typography.H3Bold accessibilityRole="header" style={styles.title}>
          {t('screensUpdateTitle')}
        </Typography.H3Bold>
        <Typography.BodyL style={styles.description}>{t('description')}</Typography.BodyL>
      </ScrollView>
      <View style={styles.footer}>
        <ButtonDefault
          buttonStyle="primary"
          onPress={onUpdate}
          prefixTestID={prefixTestID}
          size="xl"
          title={{text: t('button'), style: 'semibold'}}
        />
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  page: {flex: 1, backgroundColor: colors.surface.surfacePrimary, paddingTop: insets.top},
  content: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: paddings.x12},
  title: {marginTop: paddings.x16, textAlign: 'center'},
  description: {marginTop: paddings.x6, textAlign: 'center', color: colors.text.textSecondary},
  footer: {
    paddingHorizontal: paddings.x8,
    paddingTop: paddings.x6,
    paddingBottom: paddings.x8 + insets.bottom,
  },
}));
