import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { apiDeleteMyPhoto, apiUpdateMe, apiUploadMyPhoto, guardarConta } from '@/data/api';
import type { Auth, User } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';
import { enviarFoto } from '@/ui/enviarFoto';
import { useVersaoDaFoto } from '@/ui/useVersaoDaFoto';

const camposDe = ({ nome, telefone, clube }: User) => ({ nome, telefone: telefone ?? '', clube: clube ?? '' });

const NOME_MINIMO = 2;

/** The account's own record, and how its owner changes it. */
export function usePerfilDaConta(user: User) {
  const { t } = useI18n();
  const foto = useVersaoDaFoto();
  const [aEditar, setAEditar] = useState(false);
  const [campos, setCampos] = useState(() => camposDe(user));

  const emFoco = useIsFocused();
  const repor = useEffectEvent(() => setCampos(camposDe(user)));
  useEffect(() => {
    if (emFoco) repor();
  }, [emFoco]);

  const mudancas = {
    Guardar: async ({ token }: Auth) => {
      const nome = campos.nome.trim();
      if (nome.length < NOME_MINIMO) throw new Error(t('perfilTreinador.nomeVazio'));
      const limpos = { nome, telefone: campos.telefone.trim() || null, clube: campos.clube.trim() || null };
      await guardarConta(token, (await apiUpdateMe(token, limpos)).user);
      setAEditar(false);
    },
    EnviarFoto: async ({ token }: Auth) => {
      const semPermissao = () => appAlert(t('perfilTreinador.semPermissao'), t('perfilTreinador.semPermissaoFoto'));
      const enviar = (uri: string) => apiUploadMyPhoto(token, uri);
      if (await enviarFoto({ qualidade: 0.7 }, enviar, semPermissao)) foto.mudou(true);
    },
    RemoverFoto: async ({ token }: Auth) => {
      await apiDeleteMyPhoto(token);
      foto.mudou(false);
    },
  };
  // One action for the three: they run one at a time, and share the screen's error line.
  const { fazer, aFazer, erro, limparErro } = useAcao((auth, qual: keyof typeof mudancas) => mudancas[qual](auth), {
    emLinha: true,
    semMensagem: (qual) => t(`perfilTreinador.falha${qual}`),
  });

  return {
    foto,
    campos,
    aEditar,
    fazer,
    aFazer,
    erro,
    editar: () => {
      setCampos(camposDe(user));
      setAEditar(true);
    },
    escrever: (novos: Partial<typeof campos>) => setCampos((atuais) => ({ ...atuais, ...novos })),
    desistir: () => {
      limparErro();
      setAEditar(false);
    },
  };
}
export type PerfilDaConta = ReturnType<typeof usePerfilDaConta>;
