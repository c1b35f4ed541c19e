/*
 * Shows profile banners, profile headers, the menu of all sections, a header tied to scrolling,
 * and documents under a loader. Section ids, titles and icons are taken from the profile module's
 * own tables, so the menu follows changes made there. Scrolled is the part with live behaviour,
 * while the press handlers do nothing.
 */
import {Animated} from '@lmco/core-animation/views';
import {EIllustrations, IconNames} from '@lmco/dsgn-sstm';
import {Typography, useScrollHandler} from '@lmco/dsgn-sstm/views';
import type {BannersCarousel} from '@lmco/fmodule-profile/src/banners/carousel';
import {ProfileBanners} from '@lmco/fmodule-profile/src/banners/profile-banners';
import {sectionTitlesAndIcons} from '@lmco/fmodule-profile/src/main/section-looks';
import {SECTION_GROUPS} from '@lmco/fmodule-profile/src/main/sections';
import {
  DocumentLineItem,
  FloatHeader,
  FullScreenLoaderWrapper,
  LineControlBadge,
  Menu,
  ProfileHeader,
} from '@lmco/fmodule-profile/views';
import {StyleSheet, View} from 'react-native';
import {Section} from '../parts';

const ignore = () => {};

/**
 * The const assertion keeps type as its exact literal; without it the field would widen to string
 * and could stop matching the banner type.
 */
const invitation = {
  type: 'referralProgramm',
  title: 'Пригласите друга',
  description: 'Ему — скидка 500 ₽ на первый заказ, вам — столько же на следующий',
  bgColors: ['#FFFFFF'],
  bgImageSource: EIllustrations.IllustrationReferralGirlWithCoins,
} as const;

/**
 * Keys serve as section titles and React keys. The two banners in the last entry differ only in
 * title, so they share a type and cannot be told apart by it.
 */
const carousels: Record<string, BannersCarousel> = {
  'Баннеры грузятся': {isLoading: true},
  'Один баннер': {isLoading: false, items: [invitation]},
  'Несколько баннеров': {
    isLoading: false,
    items: [invitation, {...invitation, title: 'Позовите соседей'}],
  },
};

/**
 * Each instance has its own scroll position. It is rendered once without onBackPress and once with
 * it, to show the header in both forms.
 */
const Scrolled = ({onBackPress}: {readonly onBackPress?: () => void}) => {
  // Both values must come from the same call: handleScroll records the position of this list, and
  // FloatHeader reads it through scrollY.
  const {scrollY, handleScroll} = useScrollHandler();
  // Section titles serve as filler text. The list scrolls only when they take more than the 180 of
  // the box, and without scrolling the header gets no new position.
  return (
    <View style={styles.scrolled}>
      <Animated.ScrollView tabIndex={0} onScroll={handleScroll} testID="Scrolled">
        <Typography.H2Bold>Анна С.</Typography.H2Bold>
        {SECTION_GROUPS.flat().map(id => (
          <Typography.BodyM key={id}>{sectionTitlesAndIcons[id].title}</Typography.BodyM>
        ))}
      </Animated.ScrollView>
      <FloatHeader title="Анна С." onBackPress={onBackPress} scrollY={scrollY} />
    </View>
  );
};

/**
 * A menu is keyed by the first id of its group, so groups must not be empty or start with the same
 * id. In each item the table entry is spread first, letting id, onPress and Badge override it;
 * Badge is undefined except for 'refunds'.
 */
const Profile = () => (
  <>
    {Object.entries(carousels).map(([title, carousel]) => (
      <Section key={title} title={title} on="page">
        <ProfileBanners carousel={carousel} dispatch={ignore} />
      </Section>
    ))}
    <Section title="Чей профиль" on="white">
      <ProfileHeader title="Анна С." subtitle="+7 916 123-45-67" onPress={ignore} />
      <ProfileHeader title="ООО «Лаванда»" subtitle="ИНН 7701234567" iconName={IconNames.paymentBusiness24} />
      <ProfileHeader title="" isLoading />
    </Section>
    <Section title="Меню со всеми разделами" on="page">
      {SECTION_GROUPS.map(group => (
        <Menu
          key={group[0]}
          items={group.map(id => ({
            ...sectionTitlesAndIcons[id],
            id,
            onPress: ignore,
            Badge: id === 'refunds' ? <LineControlBadge type="new" /> : undefined,
          }))}
        />
      ))}
    </Section>
    <Section title="Шапка показывается, когда имя ушло вверх">
      <Scrolled />
      <Scrolled onBackPress={ignore} />
    </Section>
    <Section title="Документы, пока грузятся">
      <View style={styles.documents}>
        <FullScreenLoaderWrapper isLoading>
          <DocumentLineItem title="Акт сверки" onPress={ignore} />
          <DocumentLineItem title="Счёт-фактура за ноябрь" onPress={ignore} />
        </FullScreenLoaderWrapper>
      </View>
    </Section>
  </>
);

/**
 * Hidden overflow clips whatever the header draws outside its box, so it cannot cover the
 * neighbouring section.
 */
const styles = StyleSheet.create({
  documents: {height: 96},
  scrolled: {height: 180, overflow: 'hidden'},
});

export default Profile;
