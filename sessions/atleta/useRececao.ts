import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { getAuth } from '@/data/api';
import { guardarAtribuicaoBle, uuid } from '@/data/store';
import type { Assignment, Auth } from '@/data/tipos';
import { manterAcordado } from '@/platform/acordado';
import { pedirPermissoesBle } from '@/platform/permissoesBle';
import { textoDaFalha } from '@/shell/falha';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';
import { iniciarReceberGuest, type ReceberGuest } from '../entrega/iniciarReceberGuest';

const MENOR_CODIGO = 4;

type Painel =
  | { fase: 'fechado' | 'codigo' }
  /** `semEntrega`: the coach's phone answers, and has nothing for this athlete. */
  | { fase: 'espera'; semEntrega?: true }
  | { fase: 'recebido'; treino: Assignment; coachNome: string }
  | { fase: 'erro'; texto: string };

export type Rececao = ReturnType<typeof useRececao>;

/** Receiving a training from the coach's phone. The link lasts until the panel closes or the screen is left. */
export function useRececao(aoGuardar: () => Promise<void>) {
  const { t } = useI18n();
  const emFoco = useIsFocused();
  const [painel, mostrar] = useState<Painel>({ fase: 'fechado' });
  const [codigo, setCodigo] = useState('');
  const sessao = useRef<ReceberGuest | null>(null);
  /** Counts how often a link was ended, so that a join which was still waiting then goes no further. */
  const vez = useRef(0);

  /** Ends the link, and settles when it has let go of the radio. */
  const terminar = async () => {
    vez.current += 1;
    await sessao.current?.dispose();
  };
  const fechar = () => {
    void terminar();
    mostrar({ fase: 'fechado' });
  };

  // A training that has come stays to be answered: the coach's phone sends it again only if the athlete asks once more.
  const sair = useEffectEvent(() => (painel.fase === 'espera' ? fechar() : void terminar()));
  useEffect(() => (emFoco ? () => sair() : undefined), [emFoco]);

  const aEspera = painel.fase === 'espera';
  useEffect(() => (aEspera ? manterAcordado('rececao') : undefined), [aEspera]);

  const falhar = (erro: unknown) =>
    mostrar({ fase: 'erro', texto: textoDaFalha(erro) || t('meusTreinos.bleConnectFail') });

  const ligar = async (roomCode: string, { user }: Auth) => {
    sessao.current = iniciarReceberGuest({
      roomCode,
      deviceId: uuid(),
      meuUserId: user.id,
      onRecebido: (treino, coachNome) => mostrar({ fase: 'recebido', treino, coachNome }),
      onSemEntrega: () => mostrar({ fase: 'espera', semEntrega: true }),
      onErro: falhar,
    });
  };

  const entrarBle = useAcaoLocal(async () => {
    const roomCode = codigo.trim();
    if (roomCode.length < MENOR_CODIGO) return appAlert(t('meusTreinos.codeTitle'), t('meusTreinos.codeBody'));
    const anterior = terminar();
    const minha = vez.current;
    const auth = await getAuth();
    if (!auth) return appAlert(t('meusTreinos.noSessionTitle'), t('meusTreinos.noSessionBody'));
    if (!(await pedirPermissoesBle())) return appAlert(t('meusTreinos.bluetoothTitle'), t('meusTreinos.bluetoothBody'));
    await anterior;
    if (vez.current !== minha) return;
    mostrar({ fase: 'espera' });
    await ligar(roomCode, auth).catch(falhar);
  });

  const aceitarBle = useAcaoLocal(async (treino: Assignment) => {
    if (!treino.client_op_id) return;
    await guardarAtribuicaoBle(treino);
    fechar();
    await aoGuardar();
  });

  const abrir = () => {
    setCodigo('');
    mostrar({ fase: 'codigo' });
  };
  return { painel, codigo, setCodigo, abrir, entrar: entrarBle.fazer, aceitar: aceitarBle.fazer, fechar };
}
