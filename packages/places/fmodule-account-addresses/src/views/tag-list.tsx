import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BottomSheet, ButtonDefault, ButtonText, Chip, Input, LockWhileSaving} from '@lmco/dsgn-sstm/views';
import type {AccountAddressesMsg, AddressTag} from '@lmco/smodule-account-addresses';
import {msgs} from '@lmco/smodule-account-addresses';
import {useEffect, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {t} from '../texts';

const MAX_TAG_NAME_LENGTH = 30;

type Props = {
  readonly tags: readonly AddressTag[];
  readonly chosen: string | null;
  readonly isSaving: boolean;
  readonly dispatch: (message: AccountAddressesMsg) => void;
};

/** The labels of addresses, with a field for a new one. */
export const TagList = ({tags, chosen, isSaving, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const [isOpen, setOpen] = useState(false);
  const [name, setName] = useState('');
  // Close the field when the new label is saved. After a failure, the typed text stays.
  useEffect(() => {
    if (chosen !== null) setOpen(false);
  }, [chosen]);
  const open = () => {
    setName('');
    setOpen(true);
  };
  const add = () => {
    dispatch(msgs.CREATE_TAG(name.trim()));
    // The address already has this label, so `chosen` won't change and the effect above won't run.
    if (chosen?.toLowerCase() === name.trim().toLowerCase()) setOpen(false);
  };
  const custom = tags.find(tag => tag.customTag && tag.name === chosen);
  return (
    <View>
      <LockWhileSaving isSaving={isSaving}>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.scroller}
          contentContainerStyle={styles.tags}
        >
          {tags.map(tag => (
            <Chip
              key={tag.id}
              label={tag.name}
              isActive={tag.name === chosen}
              accessibilityState={{selected: tag.name === chosen}}
              onPress={() => dispatch(msgs.CHOOSE_TAG(tag.name === chosen ? null : tag.name))}
              prefixTestID={`AddressTag-${tag.name}`}
            />
          ))}
          <Chip label={t('details.newTag')} leftIcon={{name: IconNames.linePlus16}} onPress={open} />
        </ScrollView>
      </LockWhileSaving>
      {custom && (
        <View style={styles.delete}>
          <ButtonText
            size="m"
            enableLeftPadding={false}
            title={t('details.deleteTag')}
            accessibilityLabel={t('accessibility.deleteTag', {name: `«${custom.name}»`})}
            onPress={() => dispatch(msgs.ASK_TO_DELETE_TAG(custom.name))}
          />
        </View>
      )}
      <BottomSheet
        isVisible={isOpen}
        onCloseCallback={() => setOpen(false)}
        title={t('details.newTagTitle')}
        hasCloseButton
        testID="NewAddressTag"
      >
        <View style={styles.sheet}>
          <LockWhileSaving isSaving={isSaving}>
            <Input
              size="l"
              autoFocus
              placeholder={t('details.newTagPlaceholder')}
              accessibilityLabel={t('details.newTagTitle')}
              value={name}
              onChangeText={setName}
              maxLength={MAX_TAG_NAME_LENGTH}
              prefixTestID="NewAddressTag"
            />
          </LockWhileSaving>
          <ButtonDefault
            size="xl"
            title={t('details.addTag')}
            isDisabled={name.trim() === ''}
            isLoading={isSaving}
            onPress={add}
          />
        </View>
      </BottomSheet>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  scroller: {marginHorizontal: -paddings.x8},
  tags: {gap: paddings.x4, paddingHorizontal: paddings.x8},
  delete: {alignItems: 'flex-start', marginTop: paddings.x4, marginBottom: -paddings.x4},
  sheet: {gap: paddings.x8, padding: paddings.x8},
}));
