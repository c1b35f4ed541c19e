import type {BoundProps} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  Icon,
  Illustration,
  PressArea,
  ScreenWithHeader,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ScrollView} from 'react-native';
import type {ContactsMsg} from '../contacts/messages';
import {closeContactsModalMsg, makeOpenContactMsg} from '../contacts/messages';
import {moduleDefinition} from '../contacts/module';
import type {ContactsState} from '../contacts/state';
import {tContacts as t} from '../texts';

export {tContacts as t} from '../texts';

const PICTURE_SIZE = 32;

type Props = Pick<BoundProps<ContactsState, ContactsMsg>, 'state' | 'dispatch'>;

/** Ways to contact the support outside of the app. */
export const SupportContacts = ({state, dispatch}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {contacts} = state.data;
  useScreenNameAnnounce(t('support.contacts.title'));
  return (
    <ScreenWithHeader
      title={t('support.contacts.title')}
      onClose={() => dispatch(closeContactsModalMsg())}
      prefixTestID="SupportContacts"
      isWhite
      testID="SupportContacts"
    >
      <ScrollView contentContainerStyle={styles.content}>
        {contacts.length === 0 ? <BlockNotice text={t('support.contacts.none')} /> : null}
        {contacts.map(({url, text, image}) => (
          <PressArea
            key={url}
            style={({pressed}) => [styles.row, pressed && styles.pressed]}
            onPress={() => dispatch(makeOpenContactMsg(url))}
            testID="SupportContact"
          >
            <Illustration source={image} width={PICTURE_SIZE} height={PICTURE_SIZE} />
            <Typography.BodyLBold style={styles.text}>{text}</Typography.BodyLBold>
            <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
          </PressArea>
        ))}
      </ScrollView>
    </ScreenWithHeader>
  );
};

export const ConnectedSupportContacts = connectToRoute(moduleDefinition, SupportContacts);

const stylesheet = createStyleSheet(({components, paddings}, {insets}) => ({
  content: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8 + insets.bottom},
  row: {...components.rowAI, gap: paddings.x6, minHeight: 56},
  text: {flex: 1},
  pressed: {opacity: 0.6},
}));
