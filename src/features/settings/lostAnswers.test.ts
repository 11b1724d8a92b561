import { testLostAnswers } from '../../../test/changes/check.ts';
import { settingChanges } from '../../../test/changes/settings.ts';

testLostAnswers(settingChanges);
