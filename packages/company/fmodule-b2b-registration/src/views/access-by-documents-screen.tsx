import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Header, LabeledValue, Typography} from '@lmco/dsgn-sstm/views';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getAccessByDocumentsStateProps} from '../selectors';
import {t} from '../texts';

export {t} from '../texts';

type Props = BoundProps<ReturnType<typeof getAccessByDocumentsStateProps>, Msg>;

/** For customers who belong to the company but can't get an access code from a colleague. */
export const AccessByDocuments = ({state: {contacts}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen}>
      <Header
        title={t('documents.title')}
        useTopInset
        onBack={() => dispatch(msgs.goBack())}
        leaveLabel={t('accessibility.back')}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <Typography.BodyM style={styles.text}>
          {t(contacts?.length === 0 ? 'documents.none' : 'documents.text')}
        </Typography.BodyM>
        {contacts?.map(contact => (
          <LabeledValue
            key={contact.kind}
            label={t(`documents.${contact.kind}`)}
            value={contact.text}
            onPress={() => dispatch(msgs.tapContactUs(contact))}
            testID={`B2BContact-${contact.kind}`}
          />
        ))}
      </ScrollView>
    </View>
  );
};

export const AccessByDocumentsScreen = connect(
  moduleDefinition,
  AccessByDocuments,
  getAccessByDocumentsStateProps,
);

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  content: {gap: paddings.x6, padding: paddings.x8, paddingBottom: paddings.x8 + insets.bottom},
  text: {color: colors.text.textSecondary},
}));
