import {type Advert, type AskedAds, creativeOf} from './ads-creative';
import {onColour, picturePath} from './pictures';

interface Slide {
  advert: Advert;
  things: string;
  button: string;
  /** Content of the marketplace itself, not an ad. */
  isOwn?: boolean;
  isDark?: boolean;
}

const slides = (partner: Advert): readonly Slide[] => [
  {
    advert: {
      id: '101',
      advertiser: 'Торвен',
      title: 'Магазины рядом\u00a0— в\u00a0одном приложении',
      text: 'Продукты, аптека, корм для кота и\u00a0горячий ужин. Привезём, пока вы дома',
      thing: '1f6cd',
      ground: '#DDF6E2',
      click: {type: 'deepLink', to: ''},
    },
    things: '🛍🥐',
    button: '',
    isOwn: true,
  },
  {advert: {...partner, ground: '#5A2438'}, things: '🍰☕', button: 'Посмотреть', isDark: true},
];

/** The slides that a new customer sees once. */
export const onboardingSlides = (partner: Advert, asked: AskedAds) =>
  slides(partner).map(({advert, things, button, isOwn = false, isDark = false}) => {
    const image = asked.service + picturePath(onColour(things, advert.ground), 'slide', 800);
    return {
      ...creativeOf(advert, asked),
      sourceImageURL: image,
      sourceImageURLOrigin: image,
      ...(isOwn && {ordCreativeMarker: '', trackClickPaths: [], trackImpPaths: []}),
      onboardingButtonText: button,
      onboardingIsDarkBackground: isDark,
    };
  });
