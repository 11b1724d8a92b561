import { testLostAnswers } from '../../../test/changes/check.ts';
import { operations } from '../../../test/changes/operations.ts';

testLostAnswers(operations);
