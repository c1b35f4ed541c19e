import {e} from '@lmco/core-runtime';

type Sheet = {readonly id: string};

export const effects = e.effects(
  {PresentBottomSheetEffect: e.payload<Sheet>(), DismissBottomSheetEffect: e.payload<Sheet>()},
  'effects-bottom-sheet',
);

export const makePresentBottomSheetEffect = (id: string) => effects.PresentBottomSheetEffect({id});
export const makeDismissBottomSheetEffect = (id: string) => effects.DismissBottomSheetEffect({id});
