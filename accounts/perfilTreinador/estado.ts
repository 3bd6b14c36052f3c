import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { apiDeleteMyPhoto, apiUpdateMe, apiUploadMyPhoto, guardarConta } from '@/data/api';
import type { Auth, User } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';
import { enviarFoto, useVersaoDaFoto } from '@/ui/enviarFoto';

const camposDe = ({ nome, telefone, clube }: User) => ({ nome, telefone: telefone ?? '', clube: clube ?? '' });
export type CamposDaConta = ReturnType<typeof camposDe>;

const NOME_MINIMO = 2;

/** The account's own record, and how its owner changes it. One action at a time. */
export function usePerfilDaConta({ token, user }: Auth) {
  const { t } = useI18n();
  const foto = useVersaoDaFoto();
  const [ocupado, setOcupado] = useState(false);
  const [erro, setErro] = useState<string | null>(null);
  /** Null while nothing is being edited. */
  const [campos, setCampos] = useState<CamposDaConta | null>(null);

  const emFoco = useIsFocused();
  const repor = useEffectEvent(() => setCampos((atuais) => atuais && camposDe(user)));
  useEffect(() => {
    if (emFoco) repor();
  }, [emFoco]);

  const correr = async (passos: () => Promise<unknown>, falha: string) => {
    if (ocupado) return;
    setOcupado(true);
    setErro(null);
    setErro(
      await passos().then(
        () => null,
        (e: Error) => e.message || falha,
      ),
    );
    setOcupado(false);
  };

  const guardar = ({ nome, telefone, clube }: CamposDaConta) => {
    if (nome.trim().length < NOME_MINIMO) return setErro(t('perfilTreinador.nomeVazio'));
    const limpos = { nome: nome.trim(), telefone: telefone.trim() || null, clube: clube.trim() || null };
    void correr(async () => {
      const resposta = await apiUpdateMe(token, limpos);
      await guardarConta(token, resposta.user);
      setCampos(null);
    }, t('perfilTreinador.falhaGuardar'));
  };
  const trocarFoto = () =>
    correr(async () => {
      const semPermissao = () => appAlert(t('perfilTreinador.semPermissao'), t('perfilTreinador.semPermissaoFoto'));
      const enviar = (uri: string) => apiUploadMyPhoto(token, uri);
      if (await enviarFoto({ qualidade: 0.7 }, enviar, semPermissao)) foto.mudou(true);
    }, t('perfilTreinador.falhaEnviarFoto'));
  const removerFoto = () =>
    correr(async () => {
      await apiDeleteMyPhoto(token);
      foto.mudou(false);
    }, t('perfilTreinador.falhaRemoverFoto'));

  return {
    foto,
    ocupado,
    erro,
    campos,
    editar: () => setCampos(camposDe(user)),
    escrever: (novos: Partial<CamposDaConta>) => setCampos((atuais) => atuais && { ...atuais, ...novos }),
    desistir: () => {
      setErro(null);
      setCampos(null);
    },
    guardar,
    trocarFoto,
    removerFoto,
  };
}
export type PerfilDaConta = ReturnType<typeof usePerfilDaConta>;
