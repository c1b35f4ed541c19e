import type {ReadableSignal} from '@lmco/core-runtime';
import {ThemeProvider} from '@lmco/core-theme/views';
import {CarouselPaginator} from '@lmco/dsgn-sstm/views';
import {useOptionalSignal} from '@lmco/utils-views/views';
import {memo} from 'react';

type Props = {
  readonly content: {
    readonly items: readonly {readonly isDarkBackground?: boolean}[];
    readonly currentItemIndexSignal?: ReadableSignal<number | undefined>;
  };
};

/** The dots over the hero banner, light on a dark one. */
export const HeroBannerPaginator = memo(({content: {items, currentItemIndexSignal}}: Props) => {
  const index = useOptionalSignal<number | undefined>(currentItemIndexSignal, 0) ?? 0;
  return (
    <ThemeProvider themeStyle={items[index]?.isDarkBackground ? 'light' : 'dark'}>
      <CarouselPaginator
        carouselItems={items.length}
        position={index + 1}
        selectedColor="surfaceAdditional"
        unSelectedColor="surfaceSolidTertiary"
      />
    </ThemeProvider>
  );
});
