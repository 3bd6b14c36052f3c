import type { ComponentType } from 'react';
import { PRODUTO, type Tipo, temArea } from '@/data/produto';
import { useLogin } from '@/shell/login';
import { useRecarregarComRede } from '@/shell/sincronizar';
import { useAgora } from '@/shell/useAgora';
import { useOnboardingAdiado } from '../conta/depoisDeEntrar';
import { AdministrativoHome } from './AdministrativoHome';
import { AthleteHome } from './AthleteHome';
import { CoachHome } from './CoachHome';
import { DirigenteHome } from './DirigenteHome';
import { FisioHome } from './FisioHome';
import { ForaDaqui } from './ForaDaqui';
import { GuardianHome } from './GuardianHome';
import type { PropsDaHome } from './regras';

const HOMES: Record<Tipo, ComponentType<PropsDaHome>> = {
  treinador: CoachHome,
  atleta: AthleteHome,
  encarregado: GuardianHome,
  fisio: FisioHome,
  dirigente: DirigenteHome,
  administrativo: AdministrativoHome,
};

/** Where everybody lands: one home for each user type. Until the phone has told who is signed in, nobody is. */
export function Home() {
  const user = useLogin()?.user;
  const agora = useAgora();
  useOnboardingAdiado();
  useRecarregarComRede();

  const nome = user?.nome ?? '';
  if (!user?.tipo && !temArea(PRODUTO, { tipo: 'atleta' })) return <ForaDaqui nome={nome} tipo={null} />;
  if (user?.tipo && !temArea(PRODUTO, user)) return <ForaDaqui nome={nome} tipo={user.tipo} />;
  const Casa = (user?.tipo && HOMES[user.tipo]) || AthleteHome;
  // The key drops whatever was typed or answered when somebody else signs in.
  return <Casa key={user?.id ?? 0} nome={nome} agora={agora} />;
}
