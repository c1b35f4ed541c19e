/*
 * Shows a bottom-sheet card with a picture, a title, a description and one button. The content
 * comes from the optional `achievement` in the route params, and each part that is missing there
 * falls back to a birthday default on its own. The header button, the overlay and the card button
 * share one `close` function, so each way of closing sends the same `backPressed` message.
 */
import {ModalCardContent, ModalContainer} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useSetScreenOptions} from '@lmco/smodule-navigation/views';
import {useMemo} from 'react';
import birthday from '../../assets/birthday.webp';
import type {EOrderTipsTransferScreens} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';

type Params = ScreenParams<typeof EOrderTipsTransferScreens.ORDER_TIPS_TORVEN_ACHIEVEMENT_MODAL>;

const AchievementModal = ({dispatch, route}: Pick<BoundScreenProps<State, Msg>, 'dispatch' | 'route'>) => {
  const {achievement} = route.params as unknown as Params;
  const close = () => dispatch(msgs.backPressed());
  // Only null and undefined fall back here, so an empty title in the params stays empty.
  const title = achievement?.title ?? t('torvenBirthdayModalTitle');
  useSetScreenOptions({title}, [title]);
  const picture = achievement?.imageUrl;
  // Unlike the texts, an empty URL falls back too, because "" is falsy. The memo keeps the same
  // source object until the URL changes.
  const image = useMemo(() => (picture ? {uri: picture} : birthday), [picture]);
  return (
    <ModalContainer
      isRoundedTopAndroid
      modalHeader={{type: 'BottomSheetHeader', hasCloseButton: true, onClosePress: close}}
      onOverlayPress={close}
      prefixTestID="TipsAchievement"
    >
      <ModalCardContent
        imageSource={image}
        title={title}
        description={achievement?.description ?? t('birthdayText')}
        buttons={[
          {
            key: 'close',
            type: 'default',
            size: 'xl',
            title: {text: t('achievementModalButton'), style: 'semibold'},
            onPress: close,
          },
        ]}
      />
    </ModalContainer>
  );
};

/** Shows an achievement of a partner, or that it is their birthday. */
export const TorvenAchievementModal = connectToRoute(moduleDefinition, AchievementModal);
