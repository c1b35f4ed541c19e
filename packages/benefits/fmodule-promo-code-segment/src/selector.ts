import type {State} from './ids';

export const selector = ({type, data}: State) => ({
  isReady: type === 'READY',
  isLoading: type === 'LOADING',
  data: data
    ? {
        title: data.title,
        iconUrl: data.iconUrl,
        iconBackgroundGradientStartColor: data.iconBackgroundGradientStartColor,
        iconBackgroundGradientEndColor: data.iconBackgroundGradientEndColor,
      }
    : null,
});

export type BannerState = ReturnType<typeof selector>;
