import { fetchUserData } from '../../../api/user.ts';
import { ValueBloc } from '../../../core/bloc/loadingBloc.ts';
import { AnswerError } from '../../../core/rest/answer.ts';
import { send } from '../../../core/rest/send.ts';
import type { UserDataModel } from '../../../models/personalData.ts';

/** What the bank knows of whoever is logged in. */
export class UserBloc extends ValueBloc<UserDataModel> {
  fetchUser(): Promise<void> {
    return this.loadValue(async () => {
      const { data } = await send(fetchUserData());
      if (!data?.user) throw new AnswerError('The answer holds no user.');
      return data.user;
    });
  }
}
