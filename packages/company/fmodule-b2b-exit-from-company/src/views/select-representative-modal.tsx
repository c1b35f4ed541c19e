import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, LockWhileSaving, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import {SearchRepresentativesWithoutMainList} from '@lmco/smodule-b2b-representatives/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useCallback} from 'react';
import {useWindowDimensions, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getSelectRepresentativeState} from '../state';
import {t} from '../texts';
import {PreventClosing} from './prevent-closing';

export {t} from '../texts';

type Props = BoundScreenProps<ReturnType<typeof getSelectRepresentativeState>, Msg>;

/** Fixed height of the content, so that the search field doesn't move when fewer people are found. */
const CONTENT_HEIGHT_RATIO = 0.75;

/** Lets the main representative choose a successor. */
const SelectRepresentativeModal = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {height} = useWindowDimensions();
  const isLoading = state.type === 'READY' && state.isLoading;
  const chosen = state.type === 'READY' ? state.representative : null;
  const close = isLoading ? undefined : () => dispatch(msgs.CLOSE_REPRESENTATIVE_MODAL());
  const select = useCallback(
    (representative: Parameters<typeof msgs.SELECT_REPRESENTATIVE>[0]) =>
      dispatch(msgs.SELECT_REPRESENTATIVE(representative)),
    [dispatch],
  );
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID="SelectRepresentative"
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('representatives.title'),
        hasCloseButton: true,
        onClosePress: close,
        closeButtonProps: {isDisabled: isLoading},
        closeButtonAccessibilityLabel: t('header.close'),
      }}
    >
      {isLoading ? <PreventClosing /> : null}
      <View style={[styles.content, {height: height * CONTENT_HEIGHT_RATIO}]}>
        <Typography.BodyM style={styles.text}>{t('representatives.description')}</Typography.BodyM>
        <LockWhileSaving isSaving={isLoading}>
          <SearchRepresentativesWithoutMainList chosenId={chosen?.id} onSelect={select} />
        </LockWhileSaving>
        {/* The search may have removed the chosen person from the list. */}
        {chosen ? (
          <Typography.BodyMBold testID="ChosenRepresentative">{chosen.fullName}</Typography.BodyMBold>
        ) : null}
        <ButtonDefault
          size="xl"
          title={t('representatives.assign')}
          isDisabled={!chosen}
          isLoading={isLoading}
          onPress={() => dispatch(msgs.ASSIGN_REPRESENTATIVE())}
          prefixTestID="AssignRepresentative"
        />
      </View>
    </ModalContainer>
  );
};

export const SelectRepresentativeScreen = connectToRoute(
  moduleDefinition,
  SelectRepresentativeModal,
  getSelectRepresentativeState,
);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  content: {
    flexShrink: 1,
    gap: paddings.x8,
    paddingTop: paddings.x2,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
  },
  text: {color: colors.text.textSecondary},
}));
