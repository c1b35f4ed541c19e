import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LabeledValue, ScreenWithHeader, Typography} from '@lmco/dsgn-sstm/views';
import {ScrollView} from 'react-native';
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
    <ScreenWithHeader
      title={t('documents.title')}
      onBack={() => dispatch(msgs.goBack())}
      leaveLabel={t('accessibility.back')}
      isWhite
    >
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
    </ScreenWithHeader>
  );
};

export const AccessByDocumentsScreen = connect(
  moduleDefinition,
  AccessByDocuments,
  getAccessByDocumentsStateProps,
);

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  content: {gap: paddings.x6, padding: paddings.x8, paddingBottom: paddings.x8 + insets.bottom},
  text: {color: colors.text.textSecondary},
}));
