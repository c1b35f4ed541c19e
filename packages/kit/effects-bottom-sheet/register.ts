import {regEffect} from '@lmco/core-runtime';
import {effects} from './src/api';
import {BottomSheetService} from './src/service';

regEffect(effects.PresentBottomSheetEffect, ({data}) => BottomSheetService.shared.present(data.id));
regEffect(effects.DismissBottomSheetEffect, ({data}) => BottomSheetService.shared.dismiss(data.id));
