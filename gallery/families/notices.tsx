import {EIllustrations, IconNames, lightColors, Shadows} from '@lmco/dsgn-sstm';
import {
  ArrowBanner,
  ArrowBannerCustom,
  BadgeBonus,
  BadgePromo,
  BannerNotification,
  BannerTooltip,
  ButtonText,
  HintCard,
  Hints,
  LeftView,
  ModalTooltip,
  NotiticationInline,
  OnboardingContent,
  SkeletonSnippetPromoCodeNew,
  SnippetPromoCodeNew,
  SurgePrompt,
  Switch,
  Section as TitledSection,
  Toast,
  Tooltip,
  TooltipContent,
  Typography,
  useBannerTooltipAnchorHandlers,
} from '@lmco/dsgn-sstm/views';
import {useRef, useState} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

const {text} = lightColors;
const nothing = () => {};

const Banners = () => {
  const [isOpen, setOpen] = useState(true);
  return (
    <>
      <BannerNotification
        type="default"
        title="Заказ можно забрать в магазине"
        description="Доставка из этого магазина пока не работает"
      />
      <BannerNotification
        type="attention"
        icon={{name: IconNames.notificationAttention16, color: text.onLightTextPrimary}}
        description="Чрезмерное употребление алкоголя вредит вашему здоровью"
      />
      <BannerNotification
        type="error"
        title="Не получается оплатить картой"
        description="Выберите другой способ оплаты или позвоните нам — поможем оформить заказ"
        action={{text: 'Позвонить в поддержку', onPress: nothing}}
      />
      <BannerNotification
        type="error"
        verticalAlign="center"
        icon={{name: IconNames.notificationRoundWarning24, color: text.textNegative}}
        description={{text: 'Подтвердите личность, чтобы оформить заказ', style: 'semibold'}}
        rightIcon={{name: IconNames.chevronsChevronRight16}}
        onPress={nothing}
      />
      {isOpen && (
        <BannerNotification
          title={{text: 'Включите уведомления', style: 'regular'}}
          description={{text: 'Расскажем, где ваш заказ', style: 'semibold'}}
          illustration={{source: EIllustrations.IllustrationMPhoneSuccess, width: 40, height: 40}}
          onPress={nothing}
          onRequestClose={() => setOpen(false)}
        />
      )}
      <BannerNotification
        type="white"
        verticalAlign="center"
        shadow={Shadows.Soft.S}
        description="Ночью посылку не привезут: выберите другое время"
        illustration={{source: EIllustrations.Illustration3DAttention36, width: 40, height: 40}}
      />
      <BannerNotification
        verticalAlign="center"
        description={{text: 'Покажите курьеру паспорт', size: 's', style: 'semibold', color: 'textPrimary'}}
        illustration={{source: EIllustrations.IllustrationMAge18, width: 36, height: 36}}
      />
    </>
  );
};

const Bubbles = () => {
  const [shown, setShown] = useState('');
  const close = () => setShown('');
  const anchor = useRef<View>(null);
  const [isModal, setModal] = useState(false);
  const [isHint, setHint] = useState(false);
  return (
    <>
      <Tooltip
        text="Теперь можно искать товары сразу в нескольких магазинах"
        isShow={shown === 'search'}
        onClose={close}
      >
        <ButtonText title="Подсказка" onPress={() => setShown('search')} />
      </Tooltip>
      <Tooltip text="Поделитесь корзиной с близкими" isShow={shown === 'share'} onClose={close} withClose>
        <ButtonText title="С крестиком" onPress={() => setShown('share')} />
      </Tooltip>
      <View ref={anchor} collapsable={false} style={{alignSelf: 'flex-end'}}>
        <ButtonText title="Карточка" onPress={() => setModal(true)} />
        <ButtonText title="Карточка, которая не мешает" onPress={() => setHint(true)} />
      </View>
      {isHint && (
        <HintCard anchor={anchor} shouldShowCloseBtn onClose={() => setHint(false)}>
          <OnboardingContent title="Здесь всё про бонусы" description="Баланс, история, акции" />
        </HintCard>
      )}
      <ModalTooltip isVisible={isModal} anchor={anchor} shouldShowCloseBtn onClose={() => setModal(false)}>
        <OnboardingContent
          title={'Теперь показываем\nисторию бонусов'}
          description="Все начисления и списания по каждому заказу всегда под рукой"
          imageSource={EIllustrations.IllustrationMSuccess}
          buttonProps={{type: 'text', size: 'm', title: 'Хорошо', onPress: () => setModal(false)}}
        />
      </ModalTooltip>
    </>
  );
};

const Surge = () => {
  const [isShown, setShown] = useState(true);
  return (
    <>
      <Switch isChecked={isShown} onValueChange={setShown} accessibilityLabel="Высокий спрос" />
      {isShown && (
        <SurgePrompt
          animationDirection="up"
          description="В выбранное время высокий спрос, поэтому доставка стоит 249 ₽"
        />
      )}
    </>
  );
};

const codes = {
  title: 'Скидка 500 ₽ на первый заказ',
  description: 'При заказе от 2 000 ₽ в любом магазине города, кроме аптек',
  logo: {icon: IconNames.offerDiscountRound24},
  endsAt: {text: 'До 31 мая'},
  deliveryType: 'Доставка и самовывоз',
  onPress: nothing,
};

const PointedAt = () => {
  const {anchorRef, onRef, onLayout} = useBannerTooltipAnchorHandlers();
  return (
    <View>
      <View ref={onRef} onLayout={onLayout} style={{alignSelf: 'flex-end'}}>
        <Typography.BodyMBold>Самовывоз</Typography.BodyMBold>
      </View>
      <BannerTooltip text="Так дешевле: доставку платить не нужно" anchorRef={anchorRef} />
    </View>
  );
};

const Notices = () => (
  <>
    <Section title="BannerNotification">
      <Banners />
    </Section>
    <Section title="ArrowBanner" on="page">
      <ArrowBanner
        title="Не нашли ресторан?"
        description="Расскажите нам о нём"
        icon={IconNames.offerGift24}
        onPress={nothing}
      />
      <ArrowBannerCustom onPress={nothing} style={{backgroundColor: '#A7F3BE'}}>
        <Typography.BodyMBold>Заберите заказ рядом с домом</Typography.BodyMBold>
      </ArrowBannerCustom>
    </Section>
    <Section title="BannerTooltip">
      <PointedAt />
    </Section>
    <Section title="Tooltip, HintCard, ModalTooltip">
      <Bubbles />
    </Section>
    <Section title="TooltipContent" on="dark">
      <TooltipContent
        tooltip={{text: 'Бонусы начислим через 14 дней.', link: {text: 'Правила программы', url: '/rules'}}}
      />
      <LeftView />
      <LeftView type="icon" icon={{name: IconNames.offerGift24}} />
      <LeftView
        type="image"
        image={{source: EIllustrations.IllustrationMCashbox, backgroundColor: 'surfacePrimary'}}
      />
    </Section>
    <Section title="Hints, Toast, NotiticationInline">
      <Hints
        hints={['Нажимая кнопку, вы принимаете [link=https://torven.test/rules]правила программы[/link]']}
        onHintLinkPress={nothing}
      />
      <Toast text="Промокод скопирован" leftView={{type: 'icon', icon: {name: IconNames.lineCheck16}}} />
      <NotiticationInline text="Курьер позвонит за несколько минут до приезда" />
      <NotiticationInline type="error" text="В этом доме нет такой квартиры" />
    </Section>
    <Section title="SurgePrompt">
      <Surge />
    </Section>
    <Section title="SnippetPromoCode" on="page">
      <SnippetPromoCodeNew {...codes} style="primaryDefault" action={{text: 'Применить', onPress: nothing}} />
      <SnippetPromoCodeNew
        {...codes}
        logo={{image: EIllustrations.IllustrationMSuccess}}
        style="primaryDefault"
        action={{text: 'Применить', onPress: nothing}}
      />
      <SkeletonSnippetPromoCodeNew />
    </Section>
    <Section title="SnippetPromoCode на белом">
      <SnippetPromoCodeNew
        {...codes}
        style="secondaryDefault"
        action={{text: 'Применить', onPress: nothing}}
      />
      <SnippetPromoCodeNew
        {...codes}
        style="secondaryAccent"
        hasCheckBadge
        withChevronRightHidden
        action={{text: 'За покупками', onPress: nothing}}
      />
      <SkeletonSnippetPromoCodeNew style="secondary" />
    </Section>
    <Section title="Section" on="page">
      <TitledSection
        title="Способ оплаты"
        isFolded
        foldedSummary={<Typography.BodyM>Картой</Typography.BodyM>}
        onUnfoldPress={nothing}
      />
      <TitledSection title="Получатель" titleSize="lb">
        <Typography.BodyM>Анна, +7 921 000-00-00</Typography.BodyM>
      </TitledSection>
      <TitledSection title="Подтверждение" titleSize="lb" isDisabled isFolded />
    </Section>
    <Section title="BadgePromo, BadgeBonus" isRow>
      <BadgeBonus value="+120" />
      <View style={{width: 260, height: 72, borderRadius: 16, backgroundColor: '#FFD83D'}}>
        <BadgePromo ageRestriction="18+" onPress={nothing} style={{top: 8, left: 8}} />
        <BadgePromo variant="social" style={{bottom: 8, left: 8}} />
        <BadgePromo variant="sensitive" onPress={nothing} style={{top: 8, right: 8}} />
      </View>
    </Section>
  </>
);

export default Notices;
